// Lays a picture over what is there.
#include "Library/Screen"

uniform sampler2D uTexture;
uniform vec4 uPart; // where in the picture, and how much of it
uniform vec4 uTint;

#ifdef FRAGMENT
void main()
{
    oColor = texture(uTexture, uPart.xy + vScreen * uPart.zw) * uTint;
}
#endif
