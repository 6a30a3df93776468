#version 330
// Light in the air around a lamp, turned towards the viewer. The instance: x axis: size; position; bottom row: colour.
layout(location = 0) in vec3 vertexPosition;
layout(location = 4) in mat4 instance;
uniform mat4 viewProjection;
uniform vec3 eye;
uniform float night;
out vec2 spot;
out vec3 light;

void main() {
  float size = instance[0].x;
  vec3 right = normalize(cross(vec3(0.0, 1.0, 0.0), eye)), up = cross(eye, right);
  vec3 center = instance[3].xyz + eye * (0.6 + 1.25 * size);   // in front of the lamp, or the ground would cut it in half
  spot = vertexPosition.xz;
  light = clamp(vec3(instance[0].w, instance[1].w, instance[2].w) * 0.62, 0.0, 1.0) * smoothstep(0.1, 1.0, night);
  gl_Position = viewProjection * vec4(center + (right * spot.x + up * spot.y) * size, 1.0);
}
