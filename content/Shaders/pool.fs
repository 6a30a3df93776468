#version 330
in vec2 spot;
in vec3 light;
out vec4 pixel;

void main() {
  pixel = vec4(light * 0.5 * pow(clamp(1.0 - dot(spot, spot), 0.0, 1.0), 1.6), 1.0);
}
