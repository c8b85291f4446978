// The model grown along its normals, in one colour: what sticks out behind it is its outline.
#include "Library/Instance"

#ifdef VERTEX
flat out vec4 vColor;

void main()
{
    vColor = vec4(iColor.rgb * iColor.a, iColor.a);
    gl_Position = uView * vec4(WorldPosition() + WorldNormal() * iExtra.x, 1.0);
}
#else
flat in vec4 vColor;
out vec4 oColor;

void main()
{
    oColor = vColor;
}
#endif
