#version 330
// A parallel view without a camera. Sun map: the sun's right, its up, away from the sun.
// Footprints: x, z, y, so that the lowest surface over each point wins, as seen from under the ground.
layout(location = 0) in vec3 vertexPosition;
uniform mat4 model;
uniform vec3 axisX, axisY, axisZ;
uniform vec4 area;
uniform float reach;
out float height;
out vec2 place;

void main() {
  vec3 world = (model * vec4(vertexPosition, 1.0)).xyz, p = world - vec3(area.x, 0.0, area.y);
  height = world.y;
  gl_Position = vec4(dot(p, axisX) / reach, dot(p, axisY) / reach, dot(p, axisZ) / reach, 1.0);
  place = gl_Position.xy;
}
