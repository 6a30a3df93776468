#version 330
in float height;
out vec4 pixel;

void main() {   // 1 where something stands, less the higher it hangs
  pixel = vec4(vec3(exp(-max(height - 0.15, 0.0) * 1.3)), 1.0);
}
