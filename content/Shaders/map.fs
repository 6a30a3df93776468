#version 330
in vec3 position, normal;
in vec4 color;
in vec2 kind;
uniform vec4 tint;   // a: how much of the tint covers the object's own colour
uniform float fade;  // 1: nothing is left
out vec4 pixel;
#include light

#ifdef HARD_SHADOWS
in vec3 dark, lit, lamp;
in vec4 onSunMap, onGround;

void main() {
  vec4 mask = texture(groundMask, onGround.xy);
  float ao = max(mask.a, onGround.w), much = max(mask.r, max(mask.g, mask.b));
  vec3 dim = dimmed(ao), c = mix(dark * dim, lit * (0.5 + 0.5 * dim), step(onSunMap.z - 0.0004, textureLod(sunDepth, onSunMap.xy, 0.0).r));
  c = mix(c, lamp * (0.16 + 0.98 * mask.rgb / max(much, 0.0005)) * mix(0.6, 1.0, ao), onGround.z * (1.0 - exp(-3.8 * much * onSunMap.w)));
  pixel = vec4(c, 1.0 - fade);
}
#else
void main() {
  vec4 mask = texture(groundMask, (position.xz - area.xy) / area.z * 0.5 + 0.5);
  float occlusion = kind.y < 0.0 ? mask.a : color.a;   // the ground takes its contact shade from the mask, things from their vertices
  vec3 n = normalize(normal), pool = mask.rgb * 2.0 * exp(-max(position.y - 1.5, 0.0) * 0.25);
  vec3 lit = shade(color.rgb, n, occlusion, sunlight(position, n), kind.x, pool);
  pixel = vec4(haze(mix(lit, tint.rgb, tint.a)), 1.0 - fade);
}
#endif
