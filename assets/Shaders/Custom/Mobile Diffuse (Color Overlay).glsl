// A toy under a coat of one colour, as thick as the colour's alpha says.
#define COAT(albedo, color) mix(albedo, color.rgb * color.rgb, color.a)
#include "Library/Toy"
