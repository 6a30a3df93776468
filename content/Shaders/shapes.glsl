// How much of a little shape covers a point of the square from -1 to 1. The order is that of ParticleShape.
float starEdge(vec2 p) {
  float slice = 0.62831853, angle = mod(atan(p.x, p.y) + slice, 2.0 * slice) - slice;
  vec2 q = length(p) * vec2(abs(sin(angle)), cos(angle)), tip = vec2(0.0, 0.95), dent = 0.48 * vec2(sin(slice), cos(slice));
  vec2 edge = dent - tip;
  return dot(q - tip, normalize(vec2(-edge.y, edge.x)));
}

float heartEdge(vec2 p) {
  p = vec2(abs(p.x), p.y + 0.75) / 1.4;
  if (p.x + p.y > 1.0) return (length(p - vec2(0.25, 0.75)) - 0.35355) * 1.4;
  vec2 a = p - vec2(0.0, 1.0), b = p - 0.5 * max(p.x + p.y, 0.0);
  return sqrt(min(dot(a, a), dot(b, b))) * sign(p.x - p.y) * 1.4;
}

float noteEdge(vec2 p) {
  vec2 head = (p - vec2(-0.25, -0.6)) * vec2(0.78, 1.1);
  vec2 stem = abs(p - vec2(0.08, 0.1)) - vec2(0.07, 0.7), flag = abs(p - vec2(0.3, 0.62 - 0.35 * (p.x - 0.08))) - vec2(0.28, 0.17);
  return min(length(head) - 0.3, min(max(stem.x, stem.y), max(flag.x, flag.y)));
}

float leafEdge(vec2 p, float turn) {
  return length(vec2(abs(p.x) / (0.35 + 0.65 * abs(cos(turn * 1.3))) + 0.675, p.y)) - 1.125;
}

float shapeAt(vec2 p, int shape, float turn) {
  if (shape == 0) { float k = max(0.0, 1.0 - length(p)); return k * k * (3.0 - 2.0 * k); }
  float edge = length(p) - 0.9;
  if (shape == 2) edge = max(abs(p.x) - 0.5 * abs(cos(turn * 2.3)) - 0.06, abs(p.y) - 0.85);
  if (shape == 3) edge = starEdge(p);
  if (shape == 4) edge = heartEdge(p);
  if (shape == 5) edge = noteEdge(p);
  if (shape == 6) edge = leafEdge(p, turn);
  return clamp(0.5 - edge / max(fwidth(edge), 0.0001), 0.0, 1.0);
}
