// What every shader for models reads: a corner of the mesh, and the object's place, colour and details.
#ifdef VERTEX
layout(location = 0) in vec3 aPosition;
layout(location = 1) in vec4 aNormal; // w: how much open sky the corner sees
layout(location = 2) in vec4 aColor;  // w: gloss
layout(location = 3) in vec4 iRow0;
layout(location = 4) in vec4 iRow1;
layout(location = 5) in vec4 iRow2;
layout(location = 6) in vec4 iColor;  // the material's colour
layout(location = 7) in vec4 iExtra;  // height of the heap around the object, texture offset, blend value

uniform mat4 uView;

vec3 WorldPosition()
{
    vec4 p = vec4(aPosition, 1.0);
    return vec3(dot(iRow0, p), dot(iRow1, p), dot(iRow2, p));
}

vec3 WorldNormal()
{
    return normalize(vec3(dot(iRow0.xyz, aNormal.xyz), dot(iRow1.xyz, aNormal.xyz), dot(iRow2.xyz, aNormal.xyz)));
}

// Flat pieces carry one picture across their front, which faces z.
vec2 TexturePosition()
{
    return vec2(0.5 - aPosition.x, aPosition.y + 0.5);
}
#endif
