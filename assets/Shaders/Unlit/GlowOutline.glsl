// A toy that glows from its outline inwards, with a rim of light around it.
#pragma outline 1.0 0.42 0.95
#define GLOW(facing, color) vec3(1.0, 0.25, 0.9) * (0.12 + 1.3 * pow(1.0 - facing, 2.0))
#include "Library/Toy"
