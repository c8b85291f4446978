#define BAR
#include "Canvas/Plate"
