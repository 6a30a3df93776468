#version 330
in vec3 position, normal, pool, color, kind;
out vec4 pixel;
#include light

#ifdef HARD_SHADOWS
in vec3 shaded;
void main() { pixel = vec4(shaded, 1.0); }
#else
void main() {
  pixel = vec4(haze(hushed(shade(color, normalize(normal), kind.x, kind.z, kind.y, pool), position)), 1.0);
}
#endif
