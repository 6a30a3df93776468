#version 330
in vec2 uv, p;
flat in vec2 h;
flat in vec4 m, style[10];
in vec4 tint;
uniform sampler2D image, font;
out vec4 result;

// Kinds: 0 surface, 1 surface without any edge; 3 picture, 4 picture with round corners (extra: their radius), 5 picture in the shape of another at p, 6 picture that comes out of tiles (extra: how far it has come); 10 to 12 text: shadow, outline, face (extra: its size).
float pixel;   // units of the shape for one pixel of the screen, also when the shape is shrunk or turned
vec4 premultiplied(vec4 color, float amount) { amount *= color.a; return vec4(color.rgb * amount, amount); }
vec4 over(vec4 under, vec4 color) { return color + under * (1.0 - color.a); }
float coverage(float distance) { return clamp(0.5 - distance / pixel, 0.0, 1.0); }

float box(vec2 q, vec2 size, vec4 radius) {   // radius: top left, top right, bottom right, bottom left
  float k = q.x < 0.0 ? (q.y < 0.0 ? radius.x : radius.w) : (q.y < 0.0 ? radius.y : radius.z);
  k = clamp(k, 0.0, min(size.x, size.y));
  vec2 e = abs(q) - size + k;
  return min(max(e.x, e.y), 0.0) + length(max(e, 0.0)) - k;
}

// Surfaces have a family for each pattern: 6 to 8, and 9 to 11 without any edge.
#ifdef FAMILY
#define PATTERN (FAMILY > 8 ? FAMILY - 8 : FAMILY > 5 ? FAMILY - 5 : 0)
#else
#define PATTERN int(style[8].w + 0.5)
#endif

float pattern() {
  if (PATTERN == 1) return smoothstep(-0.06, 0.06, abs(fract((p.x + p.y) / 56.0) - 0.5) - 0.25);                            // stripes
  if (PATTERN == 2) {                                                                                                     // dots
    vec2 a = fract(p / 44.0) - 0.5, b = fract(p / 44.0 + 0.5) - 0.5;
    return 1.0 - smoothstep(7.0, 9.0, min(length(a), length(b)) * 44.0);
  }
  return smoothstep(-0.08, 0.08, cos(atan(p.x, -p.y) * 16.0)) * (1.0 - smoothstep(0.2, 1.0, length(p / h)));              // rays
}

vec4 filling(float t) {   // t: 0 at the upper edge, 1 at the lower one
  vec4 fill = mix(style[0], style[1], t);
  if (PATTERN > 0) {
    float k = pattern(), amount = style[9].x;
    fill.rgb = mix(fill.rgb, vec3(1.0), k * amount);
    if (PATTERN == 3) fill.a = max(fill.a, k * amount);
  }
  return fill;
}

vec4 sheet() {            // a surface without any edge
  vec2 outside = abs(p) - h;
  return premultiplied(filling(clamp(p.y / (2.0 * h.y) + 0.5, 0.0, 1.0)), coverage(max(outside.x, outside.y))) * vec4(tint.rgb * tint.a, tint.a);
}

vec4 panel() {
  vec4 radius = style[6], widths = style[7], effects = style[8];   // widths: border, rim, lower edge, blur; effects: shadow x and y, gloss, pattern
  vec4 color = vec4(0.0), shadow = style[5];
  if (shadow.a > 0.0) {
    float t = clamp(0.5 - box(p - effects.xy, h, radius + widths.w * 0.3) / (2.0 * max(widths.w, pixel)), 0.0, 1.0);
    color = premultiplied(shadow, t * t * (3.0 - 2.0 * t));
  }
  vec4 inner = max(radius - widths.x, 0.0);
  vec2 inside = h - widths.x;
  // A border lies below its face, so that no seam shows; where the face is clear it is a frame.
  if (widths.x > 0.0) color = over(color, premultiplied(style[2], coverage(box(p, h, radius)) * (1.0 - coverage(box(p, inside, inner)) * (1.0 - style[0].a))));
  if (widths.z > 0.0) color = over(color, premultiplied(style[4], coverage(box(p, inside, inner))));
  vec2 half_ = vec2(inside.x, inside.y - widths.z * 0.5), q = p + vec2(0.0, widths.z * 0.5);
  float face = box(q, half_, inner), t = clamp((q.y + half_.y) / (2.0 * half_.y), 0.0, 1.0), covered = coverage(face);
  color = over(color, premultiplied(filling(t), covered));
  if (effects.z > 0.0) {
    float gloss = box(q + vec2(0.0, half_.y * 0.5 + 2.0), vec2(half_.x - 8.0, half_.y * 0.5 - 6.0), max(inner - 8.0, 0.0));
    color = over(color, premultiplied(vec4(1.0, 1.0, 1.0, effects.z), coverage(gloss) * covered * (1.0 - t)));
  }
  if (widths.y > 0.0) color = over(color, premultiplied(style[3], covered * (1.0 - coverage(face + widths.y)) * mix(1.0, 0.15, smoothstep(0.0, 0.9, t))));
  return color * vec4(tint.rgb * tint.a, tint.a);
}

vec4 text(int kind) {
  float away = (0.5 - texture(font, uv).r) * 0.5 * m.w, outline = style[7].x;   // 0.5: the field reaches a quarter of the size to either side
  if (kind == 10) return premultiplied(style[5], clamp(0.5 - (away - outline) / max(style[7].w, pixel), 0.0, 1.0)) * tint.a;
  if (kind == 11) return premultiplied(style[2], coverage(away - outline)) * tint.a;
  vec4 face = h.x > 0.5 ? vec4(tint.rgb, 1.0) : mix(style[0], style[1], clamp(p.y / (0.75 * m.w) + 0.5, 0.0, 1.0));
  return premultiplied(face, coverage(away)) * tint.a;
}

vec4 mosaic() {          // p: 0 where the first tile turns up; h: a tile's size, and the way to the farthest one
  const float span = 0.35;   // how much of the whole time one tile takes
  vec2 middle = (floor(p / h.x) + 0.5) * h.x, away = p - middle;
  float dice = fract(sin(dot(middle / h.x, vec2(12.9898, 78.233))) * 43758.5453);
  float t = clamp((m.w - (0.85 * length(middle) / h.y + 0.15 * dice) * (1.0 - span)) / span, 0.0, 1.0);
  vec2 uvOfMiddle = uv - mat2(dFdx(uv), dFdy(uv)) * inverse(mat2(dFdx(p), dFdy(p))) * away;
  vec4 color = mix(textureLod(image, uvOfMiddle, 3.0), texture(image, uv, -0.6), smoothstep(0.5, 0.9, t));
  color.rgb = mix(color.rgb, vec3(color.a), 0.8 * (1.0 - smoothstep(0.05, 0.6, t)));
  return color * coverage(max(abs(away.x), abs(away.y)) - h.x * 0.52 * smoothstep(0.0, 0.4, t));
}

// A processor runs both sides of every choice. There the shader is built once for each family, which leaves no choice.
#ifndef FAMILY
#define FAMILY (kind == 0 ? 0 : kind == 1 ? 4 : kind == 3 ? 1 : kind == 6 ? 5 : kind < 10 ? 2 : 3)
#endif

void main() {
  int kind = int(m.y + 0.5);
  pixel = length(vec2(dFdx(p.x), dFdy(p.x)));
  vec4 color;
  if (FAMILY == 0 || FAMILY > 5 && FAMILY < 9) color = panel();
  else if (FAMILY == 4 || FAMILY > 8) color = sheet();
  else if (FAMILY == 3) color = text(kind);
  else {
    color = FAMILY == 5 ? mosaic() : texture(image, uv, -0.6);
    if (FAMILY == 2) color *= kind == 5 ? texture(image, p).a : coverage(box(p, h, vec4(m.w)));
    color *= vec4(tint.rgb * tint.a, tint.a);
  }
  if (m.z > 0.0) color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))) * 0.85 + color.a * 0.12, m.z);
  result = color;
}
