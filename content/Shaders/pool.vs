#version 330
// A disc of lamp light on the ground, seen from above. Bottom row of the instance: the light's colour.
layout(location = 0) in vec3 vertexPosition;
layout(location = 4) in mat4 instance;
uniform vec4 area;
out vec2 spot;
out vec3 light;

void main() {
  vec3 world = instance[0].xyz * vertexPosition.x + instance[2].xyz * vertexPosition.z + instance[3].xyz;
  spot = vertexPosition.xz;
  light = vec3(instance[0].w, instance[1].w, instance[2].w);
  gl_Position = vec4((world.xz - area.xy) / area.z, 0.0, 1.0);
}
