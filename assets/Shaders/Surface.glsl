// The ground that toys lie on: a picture, dull, with the toys' shadows on it. A shader that includes this may define
//   PAINT(place, color)       another picture; place is the point on it, 0 to 1, and the texture's offset
#include "Library/Instance"

#ifndef PAINT
#define PAINT(place, color) texture(uTexture, place.xy + place.zw) * vec4(color.rgb, 1.0) * color.a
#endif

uniform sampler2D uTexture;

#if QUALITY > LOW
#include "Library/Light"
#else
uniform sampler2D uHeap; // how high the heap is
uniform vec4 uHeapArea;  // its middle, and 1 / its size
uniform vec3 uSun;
#endif

#ifdef VERTEX
out vec4 vPlace;
out vec4 vTexture;
flat out vec4 vColor;

void main()
{
    vec3 world = WorldPosition();
    vPlace = vec4(world, WorldNormal().y);
    vTexture = vec4(TexturePosition(), iExtra.yz);
    vColor = iColor;
    gl_Position = uView * vec4(world, 1.0);
}
#else
in vec4 vPlace;
in vec4 vTexture;
flat in vec4 vColor;
out vec4 oColor;

void main()
{
    vec4 paint = PAINT(vTexture, vColor);
#if QUALITY > LOW
    vec3 sunPosition = SunPosition(vPlace.xyz);
    float sunlight = Sunlight(sunPosition, 0.05);
    float open = 0.35 + 0.65 * Openness(sunPosition, 1.2);
    vec3 light = vec3(1.0, 0.94, 0.84) * mix(0.22, 1.0, sunlight) * 0.62 + vec3(0.56, 0.60, 0.78) * open * 0.66;
#else
    float height = texture(uHeap, (vPlace.xz - uHeapArea.xy) * uHeapArea.zw + 0.5).r;
    vec3 light = mix(vec3(0.46, 0.46, 0.58), vec3(1.27), clamp(1.0 - (height - vPlace.y) * 0.55, 0.0, 1.0));
#endif
    oColor = vec4(paint.rgb * sqrt(light), paint.a);
}
#endif
