#version 330
// One quad over the whole target.
layout(location = 0) in vec3 vertexPosition;
out vec2 uv;

void main() {
  uv = vertexPosition.xz * 0.5 + 0.5;
  gl_Position = vec4(vertexPosition.xz, 0.0, 1.0);
}
