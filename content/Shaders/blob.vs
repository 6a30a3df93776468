#version 330
// Soft round shadows that lie on the ground. Bottom row of the instance: colour and strength.
layout(location = 0) in vec3 vertexPosition;
layout(location = 4) in mat4 instance;
uniform mat4 viewProjection;
out vec2 spot;
out vec4 shade;

void main() {
  mat4 place = instance;
  shade = vec4(place[0].w, place[1].w, place[2].w, place[3].w);
  place[0].w = place[1].w = place[2].w = 0.0;
  place[3].w = 1.0;
  spot = vertexPosition.xz;
  gl_Position = viewProjection * place * vec4(vertexPosition, 1.0);
}
