#version 330
in float height;
in vec2 place;
out vec4 pixel;

void main() {   // 1 where something stands, less the higher it hangs
  if (max(abs(place.x), abs(place.y)) > 0.997) discard;   // the edge goes on for ever, and must stay clear
  pixel = vec4(vec3(exp(-max(height - 0.15, 0.0) * 1.3)), 1.0);
}
