// Clipping, outlines, fills and gradients are all in the quads and the atlas: without a card, each step here costs dearly.
uniform sampler2D picture;

in vec2 texturePoint;
in vec4 tint;

out vec4 result;

void main()
{
  vec4 texel = texture(picture, texturePoint);
#ifdef GREYED
  texel.rgb = vec3(dot(texel.rgb, vec3(0.3, 0.59, 0.11)));
#endif
  result = texel * tint;
}
