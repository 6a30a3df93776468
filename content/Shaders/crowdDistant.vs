#version 330
// Figures of a few pixels: lit at their corners.
out vec3 lit;
#include crowd

void main() {
  vec3 position, normal, color, pool, kind;
  readPerson(position, normal, color, pool, kind);
  lit = shade(color, normalize(normal), kind.x, kind.z, kind.y, pool);
  gl_Position = viewProjection * vec4(position, 1.0);
}
