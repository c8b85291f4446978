// Sprites whose corners are already in place. Their colours are premultiplied; an alpha of 0 adds light.
uniform mat4 uView;
uniform sampler2D uTexture;

#ifdef VERTEX
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec2 aTexture;
layout(location = 2) in vec4 aColor;
out vec2 vTexture;
out vec4 vColor;

void main()
{
    vTexture = aTexture;
    vColor = aColor;
    gl_Position = uView * vec4(aPosition, 1.0);
}
#else
in vec2 vTexture;
in vec4 vColor;
out vec4 oColor;

void main()
{
    oColor = texture(uTexture, vTexture) * vColor;
}
#endif
