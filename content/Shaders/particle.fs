#version 330
in vec2 spot;
flat in vec4 color;
flat in vec3 kind;
out vec4 pixel;
#include shapes

void main() {
  float amount = color.a * shapeAt(spot, int(kind.y + 0.5), kind.x);
  pixel = vec4(color.rgb * amount, amount * (1.0 - kind.z));
}
