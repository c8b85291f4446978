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
uniform sampler2D uFloor; // how much of the sun and, in alpha, of the sky reaches the floor
uniform vec4 uFloorArea;  // its middle, and 1 / its size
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
    float open = Openness(sunPosition, 1.2);
#else
    vec4 floorLight = texture(uFloor, (vPlace.xz - uFloorArea.xy) * uFloorArea.zw + 0.5);
    float lift = clamp(vPlace.y * 2.5, 0.0, 1.0);
    float sunlight = mix(floorLight.r, 1.0, lift);
    float open = mix(floorLight.a, 1.0, lift);
#endif
    vec3 light = vec3(1.0, 0.94, 0.84) * mix(0.22, 1.0, sunlight) * 0.62 + vec3(0.56, 0.60, 0.78) * (0.35 + 0.65 * open) * 0.66;
    oColor = vec4(paint.rgb * sqrt(light), paint.a);
}
#endif
