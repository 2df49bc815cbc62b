layout(location = 0) in vec3 position;
layout(location = 1) in vec2 coordinate;
layout(location = 2) in vec4 color;

uniform mat4 toClip;
uniform bool premultiplied;

out vec2 texturePoint;
out vec4 tint;

void main()
{
  gl_Position = toClip * vec4(position, 1.0);
  texturePoint = coordinate;
  tint = premultiplied ? vec4(color.rgb * color.a, color.a) : color;
}
