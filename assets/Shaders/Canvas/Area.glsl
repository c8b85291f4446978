// Plain colours, premultiplied.
#ifdef VERTEX
layout(location = 0) in vec2 corner;
layout(location = 2) in vec4 tint;
uniform vec2 unit;
uniform vec2 origin;
out vec4 color;

void main()
{
    color = tint;
    gl_Position = vec4(corner * unit + origin, 0.0, 1.0);
}
#endif
#ifdef FRAGMENT
in vec4 color;
out vec4 result;

void main()
{
    result = color;
}
#endif
