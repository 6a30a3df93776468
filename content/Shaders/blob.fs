#version 330
in vec2 spot;
in vec4 shade;
out vec4 pixel;

void main() {
  pixel = vec4(shade.rgb, shade.a * smoothstep(0.0, 0.75, 1.0 - dot(spot, spot)));
}
