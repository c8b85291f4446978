// A flat picture with soft edges, times a colour. The light doesn't change it.
#pragma blend
#include "Library/Instance"

uniform sampler2D uTexture;

#ifdef VERTEX
flat out vec4 vColor;
out vec2 vTexture;

void main()
{
    vColor = vec4(iColor.rgb * iColor.a, iColor.a);
    vTexture = TexturePosition() + iExtra.yz;
    gl_Position = uView * vec4(WorldPosition(), 1.0);
}
#else
flat in vec4 vColor;
in vec2 vTexture;
out vec4 oColor;

void main()
{
    oColor = texture(uTexture, vTexture) * vColor;
}
#endif
