// One colour, whatever the light.
#include "Library/Instance"

#ifdef VERTEX
flat out vec4 vColor;

void main()
{
    vColor = vec4(iColor.rgb * iColor.a, iColor.a);
    gl_Position = uView * vec4(WorldPosition(), 1.0);
}
#else
flat in vec4 vColor;
out vec4 oColor;

void main()
{
    oColor = vColor;
}
#endif
