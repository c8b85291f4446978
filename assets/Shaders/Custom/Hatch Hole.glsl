// A round hole in the ground: dark, and darker on the side where the sun doesn't reach in.
#define PAINT(place, color) Hole(place, color)

vec4 Hole(vec4 place, vec4 color);

#include "Surface"

#ifndef VERTEX
vec4 Hole(vec4 place, vec4 color)
{
    vec2 fromMiddle = place.xy * 2.0 - 1.0;
    float rim = length(fromMiddle);
    if (rim > 1.0)
        discard;
    float wall = smoothstep(0.72, 0.78, length(fromMiddle + vec2(-0.08, 0.16)));
    return vec4(mix(color.rgb * 0.35, color.rgb * (0.8 + 0.5 * rim), wall), 1.0);
}
#endif
