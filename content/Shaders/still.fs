#version 330
// The map as it was drawn a moment ago, with its depth. The last picture fades into the newest one.
uniform sampler2D before, newest, newestDepth;
uniform float share;      // of the newest picture
uniform vec4 viewport;    // in pixels: left, bottom, width, height
out vec4 pixel;

void main() {
  ivec2 texel = ivec2(gl_FragCoord.xy - viewport.xy);
  pixel = mix(texelFetch(before, texel, 0), texelFetch(newest, texel, 0), share);
  gl_FragDepth = texelFetch(newestDepth, texel, 0).r;
}
