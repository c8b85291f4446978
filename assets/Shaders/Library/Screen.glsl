// A rectangle that covers everything.
#ifdef VERTEX
uniform float uTurned; // 1: upside down
out vec2 vScreen;

void main()
{
    vScreen = vec2(gl_VertexID % 3 == 0 || gl_VertexID == 5 ? 0.0 : 1.0, gl_VertexID == 2 || gl_VertexID > 3 ? 1.0 : 0.0);
    gl_Position = vec4(vScreen * 2.0 - 1.0, 0.0, 1.0);
    gl_Position.y *= 1.0 - 2.0 * uTurned;
}
#else
in vec2 vScreen;
out vec4 oColor;
#endif
