// Where nobody plays, there is no colour.
uniform vec4 hush;            // centre x and z, radius: colour inside; w: how grey it is outside

vec3 hushed(vec3 c, vec3 p) {
  if (hush.w <= 0.0) return c;
  float far = distance(p.xz, hush.xy) - hush.z, grey = dot(c, vec3(0.30, 0.55, 0.15));
  c += vec3(0.16, 0.13, 0.02) * hush.w * smoothstep(-5.0, -1.0, far) * (1.0 - smoothstep(-1.0, 3.0, far));   // a warm edge runs ahead of the colour
  return mix(c, grey * vec3(0.86, 0.90, 0.98), hush.w * smoothstep(-2.0, 2.0, far));
}
