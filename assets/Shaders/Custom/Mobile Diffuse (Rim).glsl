// A toy with a shine around its outline and a breath of it all over, as if it were frozen. Clear leaves the toy as it is.
#pragma color _RimColor
#define COAT(albedo, color) mix(albedo, color.rgb * color.rgb, color.a * 0.28)
#define GLOW(facing, color) color.rgb * color.a * pow(1.0 - facing, 2.0) * 1.1
#include "Library/Toy"
