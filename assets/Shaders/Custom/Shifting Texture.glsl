// A flat picture that turns into another one, as far as "_LerpValue" says: the lower half of its texture into the upper.
#pragma blend
#include "Library/Instance"

uniform sampler2D uTexture;

#ifdef VERTEX
out vec3 vTexture;
flat out vec4 vColor;

void main()
{
    vTexture = vec3((TexturePosition() + iExtra.yz) * vec2(1.0, 0.5), iExtra.w);
    vColor = vec4(iColor.rgb * iColor.a, iColor.a);
    gl_Position = uView * vec4(WorldPosition(), 1.0);
}
#else
in vec3 vTexture;
flat in vec4 vColor;
out vec4 oColor;

void main()
{
    oColor = mix(texture(uTexture, vTexture.xy), texture(uTexture, vTexture.xy + vec2(0.0, 0.5)), vTexture.z) * vColor;
}
#endif
