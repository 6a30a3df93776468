#version 330
// Small things in the air, turned towards the viewer. The instance: position, size; colour; turn, shape, glow.
layout(location = 0) in vec3 vertexPosition;
layout(location = 4) in mat4 instance;
uniform mat4 viewProjection;
uniform vec3 eye;
out vec2 spot;
flat out vec4 color;
flat out vec3 kind;
#include hush

void main() {
  vec3 right = normalize(cross(vec3(0.0, 1.0, 0.0), eye)), up = cross(eye, right);
  float c = cos(instance[2].x), s = sin(instance[2].x);
  vec2 corner = vertexPosition.xz, turned = vec2(c * corner.x - s * corner.y, s * corner.x + c * corner.y);
  spot = corner;
  color = vec4(hushed(instance[1].rgb, instance[0].xyz), instance[1].a);
  kind = instance[2].xyz;
  gl_Position = viewProjection * vec4(instance[0].xyz + (right * turned.x + up * turned.y) * instance[0].w, 1.0);
}
