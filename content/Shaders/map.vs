#version 330
// The still parts of the map and everything else made of coloured meshes.
layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec2 vertexExtra;   // x: glow, y: sway in the wind; below 0: ground
layout(location = 2) in vec3 vertexNormal;
layout(location = 3) in vec4 vertexColor;   // a: baked occlusion
uniform mat4 viewProjection, model;
uniform float time, limelight;   // limelight: the least glow
out vec3 position, normal;
out vec4 color;
out vec2 kind;
#ifdef HARD_SHADOWS   // all but shadows and lamps is worked out here, at the corners
uniform vec4 tint;
out vec3 dark, lit, lamp;
out vec4 onSunMap;    // and how much of the lamps' light comes so high
out vec4 onGround;    // place on the mask, lamps' strength, 1 for what takes no contact shade from the mask
#define VERTEX
#include light
#endif

void main() {
  vec3 world = (model * vec4(vertexPosition, 1.0)).xyz;
  float wind = sin(time * 1.7 + world.x * 0.6 + world.z * 0.4) * 0.06 * max(vertexExtra.y, 0.0);
  position = world + vec3(wind, 0.0, -0.6 * wind);
  normal = mat3(model) * vertexNormal;
  color = vertexColor;
  kind = vec2(max(vertexExtra.x, limelight), vertexExtra.y);
  gl_Position = viewProjection * vec4(position, 1.0);
#ifdef HARD_SHADOWS
  vec3 n = normalize(normal);
  float solid = step(0.0, kind.y), ao = mix(1.0, color.a, solid), height = gl_Position.y / gl_Position.w * 0.5 + 0.5;
  dark = haze(hushed(mix(shade(color.rgb, n, ao, 0.0, kind.x, vec3(0.0)), tint.rgb, tint.a), position), height);
  lit = haze(hushed(mix(shade(color.rgb, n, ao, 1.0, kind.x, vec3(0.0)), tint.rgb, tint.a), position), height);
  lamp = haze(hushed(lamplight(color.rgb, n.y * 0.5 + 0.5) * mix(0.6, 1.0, ao), position), height);
  onSunMap = vec4(sunMap(offSurface(position, n)), exp(-max(position.y - 1.5, 0.0) * 0.25));
  onGround = vec4((position.xz - area.xy) / area.z * 0.5 + 0.5,
    lampStrength() * (1.0 - min(kind.x, 1.0)) * (1.0 - tint.a), solid);
#endif
}
