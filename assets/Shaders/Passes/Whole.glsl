// Puts a picture of the same size in the place of what is there. As simple as this, software renderers take a shorter way.
#include "Library/Screen"

uniform sampler2D uTexture;

#ifdef FRAGMENT
void main()
{
    oColor = texture(uTexture, vScreen);
}
#endif
