// Painted plastic under a warm sun and a blue sky. A shader that includes this may define
//   COAT(albedo, color)       another paint
//   GLOW(facing, color)       light of its own; facing is 1 where the surface looks at the eye, 0 at the outline
#include "Library/Instance"

#ifndef COAT
#define COAT(albedo, color) albedo
#endif

#if QUALITY > LOW

#include "Library/Light"

#ifdef VERTEX
// Packed tightly: software renderers pay for each of them at every corner.
out vec4 vPlace;
out vec4 vNormal;
out vec4 vAlbedo;
#ifdef GLOW
flat out vec4 vColor;
#endif

void main()
{
    vec3 world = WorldPosition();
    vPlace = vec4(world, aNormal.w);
    vNormal = vec4(WorldNormal(), aColor.a);
    vAlbedo = vec4(COAT(aColor.rgb * aColor.rgb, iColor), 1.0);
#ifdef GLOW
    vColor = iColor;
#endif
    gl_Position = uView * vec4(world, 1.0);
}
#else
in vec4 vPlace;
in vec4 vNormal;
in vec4 vAlbedo;
#ifdef GLOW
flat in vec4 vColor;
#endif
out vec4 oColor;

// A little studio that the plastic mirrors: a window, a broad soft lamp, a bright ceiling and a warm floor.
vec3 Studio(vec3 ray)
{
    vec3 room = mix(vec3(0.30, 0.22, 0.30), vec3(0.75, 0.86, 1.0), smoothstep(-0.4, 0.9, ray.y)) * 0.6;
    vec2 ceiling = ray.xz / max(ray.y, 0.001);
    float isUp = step(0.0, ray.y);
    vec2 fromWindow = abs(ceiling - vec2(-0.55, 0.62));
    vec2 fromLamp = abs(ceiling - vec2(1.5, -0.4));
    float window = smoothstep(0.36, 0.24, fromWindow.x) * smoothstep(0.30, 0.18, fromWindow.y) * isUp;
    float lamp = smoothstep(0.5, 0.2, fromLamp.x) * smoothstep(1.3, 0.6, fromLamp.y) * isUp;
    return room + vec3(1.0, 0.98, 0.94) * window * 10.0 + vec3(0.8, 0.9, 1.0) * lamp * 1.2;
}

void main()
{
    vec3 normal = normalize(vNormal.xyz);
    vec3 toEye = normalize(uEye - vPlace.xyz);
    vec3 sunPosition = SunPosition(vPlace.xyz);
    vec3 albedo = vAlbedo.rgb;
    float sunlight = Sunlight(sunPosition, 0.12);
    float open = vPlace.w * Openness(sunPosition, 1.45);

    float slope = dot(normal, uSun);
    float sun = clamp((slope + 0.25) / 1.25, 0.0, 1.0) * sunlight * smoothstep(-0.25, 0.15, slope);
    vec3 sky = mix(vec3(0.50, 0.36, 0.42), vec3(0.66, 0.76, 0.98), normal.y * 0.5 + 0.5);
    vec3 light = vec3(1.0, 0.95, 0.86) * sun * 1.05 + sky * open * 0.62;

    // Shadows grow more colourful, never grey.
    vec3 deep = albedo * albedo / (max(max(albedo.r, albedo.g), albedo.b) + 0.02);
    vec3 color = mix(deep, albedo, clamp(dot(light, vec3(0.45)), 0.0, 1.0)) * light;

    float facing = max(dot(normal, toEye), 0.0);
    float edge = pow(1.0 - facing, 4.0);
    color += Studio(reflect(-toEye, normal)) * (0.04 + 0.55 * edge) * vNormal.w * mix(0.25, 1.0, sunlight) * open * 1.1;
    // Darker outlines keep neighbours of one colour apart.
    color *= mix(0.72, 1.0, smoothstep(0.0, 0.5, facing));
    color += albedo * edge * 0.25 * open * vec3(0.9, 0.95, 1.1);
#ifdef GLOW
    color += GLOW(facing, vColor);
#endif
    color = color / (1.0 + 0.18 * color) * 1.12;
    oColor = vec4(sqrt(max(color, 0.0)), 1.0);
}
#endif

#else

// Without a graphics card corners are cheaper than pixels: all light is worked out there.
#ifdef VERTEX
uniform vec3 uSun;
uniform vec3 uEye;
out vec3 vShade;

void main()
{
    vec3 world = WorldPosition();
    vec3 normal = WorldNormal();
    vec3 toEye = normalize(uEye - world);
    vec3 albedo = aColor.rgb * aColor.rgb;
    albedo = sqrt(COAT(albedo, iColor));
    float depth = iExtra.x - world.y;
    float open = clamp(1.0 - depth * 0.42, 0.22, 1.0);
    float sunlight = clamp(1.0 - depth * 0.9, 0.0, 1.0);
    float sun = clamp(dot(normal, uSun) * 0.75 + 0.25, 0.0, 1.0) * mix(0.35, 1.0, sunlight);
    vec3 sky = mix(vec3(0.30, 0.24, 0.33), vec3(0.44, 0.47, 0.55), normal.y * 0.5 + 0.5);
    float shine = pow(max(dot(normal, normalize(uSun + toEye)), 0.0), 32.0) * aColor.a * 0.2 * sunlight;
    vShade = albedo * (vec3(0.74, 0.70, 0.64) * sun + sky * aNormal.w * open * 1.36) + shine;
#ifdef GLOW
    vShade += GLOW(max(dot(normal, toEye), 0.0), iColor);
#endif
    gl_Position = uView * vec4(world, 1.0);
}
#else
in vec3 vShade;
out vec4 oColor;

void main()
{
    oColor = vec4(vShade, 1.0);
}
#endif

#endif
