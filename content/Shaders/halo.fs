#version 330
in vec2 spot;
in vec3 light;
out vec4 pixel;

void main() {
  float k = max(0.0, 1.0 - length(spot));
  pixel = vec4(light * (0.75 * k * k * k + 0.25 * k), 1.0);
}
