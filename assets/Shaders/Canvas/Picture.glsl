// Pictures with premultiplied colours. The last two values of a corner are how grey it is, and its version, which is not seen.
#ifdef VERTEX
layout(location = 0) in vec2 corner;
layout(location = 1) in vec2 texel;
layout(location = 2) in vec4 tint;
layout(location = 3) in vec2 extra;
uniform vec2 unit;
uniform vec2 origin;
out vec3 at;
out vec4 color;

void main()
{
    at = vec3(texel, extra.x);
    color = tint;
    gl_Position = vec4(corner * unit + origin, 0.0, 1.0);
}
#endif
#ifdef FRAGMENT
in vec3 at;
in vec4 color;
uniform sampler2D picture;
out vec4 result;

void main()
{
    vec4 c = texture(picture, at.xy);
    c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.3, 0.59, 0.11))), at.z);
    result = c * color;
}
#endif
