#version 330
in vec3 position, normal;
in vec4 color;
in vec2 kind;
uniform vec4 tint;   // a: how much of the tint covers the object's own colour
uniform float fade;  // 1: nothing is left
out vec4 pixel;
#include light

void main() {
  vec4 mask = maskAt(position);
  float occlusion = kind.y < 0.0 ? mask.a : color.a;   // the ground takes its contact shade from the mask, things from their vertices
  vec3 n = normalize(normal), pool = mask.rgb * 2.0 * exp(-max(position.y - 1.5, 0.0) * 0.25);
  vec3 lit = shade(color.rgb, n, occlusion, sunlight(position, n), kind.x, pool);
  pixel = vec4(haze(mix(lit, tint.rgb, tint.a)), 1.0 - fade);
}
