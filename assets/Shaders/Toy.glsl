#include "Library/Toy"
