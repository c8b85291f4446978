// One of two doors over a round hole. The texture's offset slides it aside: at 0.5 (left) or -0.5 (right) it is shut.
#define PAINT(place, color) Door(place, color)

vec4 Door(vec4 place, vec4 color);

#include "Surface"

#ifndef VERTEX
vec4 Door(vec4 place, vec4 color)
{
    vec2 fromMiddle = place.xy * 2.0 - 1.0;
    float along = place.x + place.z;
    float fromEdge = place.z > 0.0 ? 1.0 - along : along; // where the doors meet it is 0
    if (fromEdge < 0.0 || dot(fromMiddle, fromMiddle) > 1.0)
        discard;
    float lip = smoothstep(0.018, 0.012, fromEdge);
    float groove = smoothstep(0.012, 0.006, abs(fromEdge - 0.07));
    float stripe = step(0.5, fract(fromEdge * 4.0 + abs(fromMiddle.y) * 0.9));
    vec3 paint = mix(color.rgb, color.rgb * 1.12 + 0.03, stripe);
    return vec4(mix(paint, color.rgb * 0.45, max(lip, groove * 0.5)), 1.0);
}
#endif
