// How far things are from the sun.
#include "Library/Instance"

#ifdef VERTEX
out float vDepth;

void main()
{
    gl_Position = uView * vec4(WorldPosition(), 1.0);
    vDepth = gl_Position.z * 0.5 + 0.5;
}
#else
in float vDepth;
out vec4 oColor;

void main()
{
    oColor = vec4(vDepth, 0.0, 0.0, 1.0);
}
#endif
