// Blurs a picture in one direction; with a sharpness it takes exp(sharpness * value) first.
#include "Library/Screen"

uniform sampler2D uTexture;
uniform vec2 uStep;
uniform float uSharpness;

#ifdef FRAGMENT
float Read(vec2 place)
{
    float value = texture(uTexture, place).r;
    return uSharpness > 0.0 ? exp(uSharpness * value) : value;
}

void main()
{
    float sum = Read(vScreen) * 0.2270270;
    sum += (Read(vScreen + uStep * 1.3846) + Read(vScreen - uStep * 1.3846)) * 0.3162162;
    sum += (Read(vScreen + uStep * 3.2308) + Read(vScreen - uStep * 3.2308)) * 0.0702703;
    oColor = vec4(sum, 0.0, 0.0, 1.0);
}
#endif
