// The sun, its shadows, and the dark between things that lie deep in the heap.
uniform mat4 uSunView;
uniform vec3 uSun;
uniform vec3 uEye;
uniform sampler2D uShadow; // exp(SHARPNESS * depth), blurred: one look-up gives a soft edge
uniform sampler2D uDepth;  // the same depth, blurred widely: how high the heap is around here
uniform float uDepthRange;

const float SHARPNESS = 75.0; // above 87 the exponent leaves the range of a float

vec3 SunPosition(vec3 world)
{
    return (uSunView * vec4(world, 1.0)).xyz * 0.5 + 0.5;
}

// The sun's map ends with the board.
bool IsBeyond(vec3 sunPosition)
{
    return clamp(sunPosition, 0.0, 1.0) != sunPosition;
}

float Sunlight(vec3 sunPosition, float softness)
{
    if (IsBeyond(sunPosition))
        return 1.0;
    float light = clamp(texture(uShadow, sunPosition.xy).r * exp(-SHARPNESS * (sunPosition.z - 0.0035)), 0.0, 1.0);
    return smoothstep(softness, 0.95, light);
}

// 1 on top of the heap, towards 0 deep inside it.
float Openness(vec3 sunPosition, float strength)
{
    if (IsBeyond(sunPosition))
        return 1.0;
    float depth = (sunPosition.z - texture(uDepth, sunPosition.xy).r) * uDepthRange;
    return exp(-strength * max(0.0, depth - 0.02));
}
