#version 330
// A cone of light between two points. The instance: from and its radius; to and its radius; colour.
layout(location = 0) in vec3 vertexPosition;
layout(location = 4) in mat4 instance;
uniform mat4 viewProjection;
uniform vec3 eye;
uniform float night;
out float across;
out vec3 light;

void main() {
  vec4 from = instance[0], to = instance[1];
  float along = vertexPosition.z * 0.5 + 0.5;
  vec3 side = normalize(cross(to.xyz - from.xyz, eye)) * mix(from.w, to.w, along);
  across = vertexPosition.x;
  light = instance[2].xyz * 0.5 * mix(1.0, 0.12, along) * smoothstep(0.1, 1.0, night);
  gl_Position = viewProjection * vec4(mix(from.xyz, to.xyz, along) + side * across, 1.0);
}
