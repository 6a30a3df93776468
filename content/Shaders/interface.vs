#version 330
layout(location = 0) in vec4 vertexPlace;   // position, picture coordinates
layout(location = 1) in vec4 vertexShape;   // place in the shape, half its size
layout(location = 2) in vec4 vertexLook;    // style, kind, grey, extra
layout(location = 3) in vec4 vertexTint;
uniform vec2 canvas;
uniform float isFlipped;                    // pictures of the game's own making lie upside down
uniform sampler2D styles;                   // one row for each style, read here once for all pixels of a quad
out vec2 uv, p;
flat out vec2 h;
flat out vec4 m, style[10];
out vec4 tint;

void main() {
  uv = isFlipped > 0.5 ? vec2(vertexPlace.z, 1.0 - vertexPlace.w) : vertexPlace.zw;
  p = vec2(vertexShape.x, -vertexShape.y);  // the recipes below are written from the top down
  h = vertexShape.zw;
  m = vertexLook;
  for (int i = 0; i < 10; i++) style[i] = texelFetch(styles, ivec2(i, int(m.x + 0.5)), 0);
  tint = vertexTint;
  gl_Position = vec4(vertexPlace.xy / canvas * 2.0 - 1.0, 0.0, 1.0);
}
