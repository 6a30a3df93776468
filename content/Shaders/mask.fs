#version 330
in vec2 uv;
uniform sampler2D footprints;   // black where nothing stands
uniform sampler2D pools;        // one soft disc for each lamp, at half strength
uniform float texels;           // one world unit in texture coordinates
uniform int samples;
out vec4 pixel;

void main() {   // a tight and a wide blur together: contact line and soft surroundings
  float near = 0.0, wide = 0.0;
  for (int i = 0; i < samples; i++) {
    float radius = sqrt((float(i) + 0.5) / float(samples)), angle = float(i) * 2.39996;
    vec2 offset = radius * vec2(cos(angle), sin(angle)) * texels;
    near += texture(footprints, uv + offset * 0.45).r;
    wide += texture(footprints, uv + offset * 1.5).r;
  }
  pixel = vec4(texture(pools, uv).rgb, 1.0 - min(0.95, 0.62 * (near + wide) / float(samples)));
  vec2 d = abs(uv - 0.5);   // its edge goes on for ever: open ground, without lamps
  pixel = mix(pixel, vec4(0.0, 0.0, 0.0, 1.0), smoothstep(0.47, 0.498, max(d.x, d.y)));
}
