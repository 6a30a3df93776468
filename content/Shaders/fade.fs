#version 330
// A picture that lies where it is drawn, partly transparent.
uniform sampler2D picture;
uniform float share;
out vec4 pixel;

void main() {
  pixel = texelFetch(picture, ivec2(gl_FragCoord.xy), 0) * share;
}
