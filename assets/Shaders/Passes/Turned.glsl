#define TURNED
#include "Passes/Whole"
