// Letters from a distance field. Where the edge lies and how sharp it is comes with each corner, so that shadows, outlines
// and fills of any size go in one draw.
#ifdef VERTEX
layout(location = 0) in vec2 corner;
layout(location = 1) in vec2 texel;
layout(location = 2) in vec4 tint;
layout(location = 3) in vec2 edge;
uniform vec2 unit;
uniform vec2 origin;
out vec4 at;
out vec4 color;

void main()
{
    at = vec4(texel, edge.y, 0.5 - edge.x * edge.y);
    color = tint;
    gl_Position = vec4(corner * unit + origin, 0.0, 1.0);
}
#endif
#ifdef FRAGMENT
in vec4 at;
in vec4 color;
uniform sampler2D picture;
out vec4 result;

void main()
{
    result = color * clamp(texture(picture, at.xy).r * at.z + at.w, 0.0, 1.0);
}
#endif
