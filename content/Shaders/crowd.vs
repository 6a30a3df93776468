#version 330
out vec3 position, normal, pool, color, kind;
#include crowd

void main() {
  readPerson(position, normal, color, pool, kind);
  gl_Position = viewProjection * vec4(position, 1.0);
}
