/*
 * Builds the shader that adds a colour to a picture, registers it by name and remembers where its
 * colour uniform lies. setupProgramShader() must run first. What is added is scaled by the pixel's
 * alpha, so transparent parts stay clear.
 */
#include "animation/play/renderer.h"

#include "engine/draw/program.h"

namespace FlashMotion {

namespace {
constexpr const char* kAddFragment = R"(
    varying vec2 v_texCoord;
    varying vec4 v_color;
    uniform sampler2D u_texture;
    uniform vec4 u_add_color;
    void main() {
        vec4 color = v_color * texture2D(u_texture, v_texCoord);
        gl_FragColor = color + u_add_color * color.a;
    }
)";
int addColorLocation = -1;
} // namespace

void FLRenderer::setupProgramShader() {
    Program* program = Program::create(Program::kVertexSource, kAddFragment);
    if (!program) return;
    Program::add(program, SHADER_NAME);
    addColorLocation = program->getUniformLocation("u_add_color");
}

Program* FLRenderer::getProgram() { return Program::get(SHADER_NAME); }
int FLRenderer::getUniformColor() { return addColorLocation; }

} // namespace FlashMotion
