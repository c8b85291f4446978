// A toy under a coat of one colour, as thick as the colour's alpha says.
#define COAT(albedo, color) pow(mix(sqrt(albedo), color.rgb, color.a), vec3(2.0))
#include "Library/Toy"
