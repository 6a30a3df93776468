#version 330
// The still parts of the map and everything else made of coloured meshes.
layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec2 vertexExtra;   // x: glow, y: sway in the wind; below 0: ground
layout(location = 2) in vec3 vertexNormal;
layout(location = 3) in vec4 vertexColor;   // a: baked occlusion
uniform mat4 viewProjection, model;
uniform float time;
out vec3 position, normal;
out vec4 color;
out vec2 kind;

void main() {
  vec3 world = (model * vec4(vertexPosition, 1.0)).xyz;
  float wind = sin(time * 1.7 + world.x * 0.6 + world.z * 0.4) * 0.06 * max(vertexExtra.y, 0.0);
  position = world + vec3(wind, 0.0, -0.6 * wind);
  normal = mat3(model) * vertexNormal;
  color = vertexColor;
  kind = vertexExtra;
  gl_Position = viewProjection * vec4(position, 1.0);
}
