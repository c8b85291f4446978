// A calm floor with large faint dots.
#define PAINT(place, color) Dots(place, color)

vec4 Dots(vec4 place, vec4 color);

#include "Surface"

#ifndef VERTEX
vec4 Dots(vec4 place, vec4 color)
{
    vec2 cell = place.xy * 14.0;
    cell.x += 0.5 * mod(floor(cell.y), 2.0);
    float dot = smoothstep(0.34, 0.32, length(fract(cell) - 0.5));
    return vec4(color.rgb * (1.0 + 0.07 * dot), 1.0);
}
#endif
