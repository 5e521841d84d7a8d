/*
 * Compiles and links shader programs, keeps them by name, and records uniform values for them.
 * `init` compiles both stages, ties the attributes to fixed slots before linking and then looks up
 * the projection. A ProgramState sends nothing to GL itself: the renderer reads its values when it
 * draws a batch.
 */
#include "engine/draw/program.h"

#include "engine/base/log.h"

#include <GLES2/gl2.h>
#include <SDL_video.h>

#include <vector>

const char* const Program::kVertexSource = R"(
attribute vec2 a_position;
attribute vec2 a_texCoord;
attribute vec4 a_color;
uniform mat4 u_projection;
varying vec2 v_texCoord;
varying vec4 v_color;
void main() {
    gl_Position = u_projection * vec4(a_position, 0.0, 1.0);
    v_texCoord = a_texCoord;
    v_color = a_color;
})";

namespace {
// The map holds a reference to each program, so one that was added lives until its name is given
// to another or the run ends.
std::map<std::string, RefPtr<Program>>& programs() {
    static std::map<std::string, RefPtr<Program>> byName;
    return byName;
}

GLuint compile(GLenum stage, const std::string& source) {
    // Without this the fragment stage has no default precision for floats.
    const std::string header = stage == GL_VERTEX_SHADER ? "" : R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
)";
    const std::string whole = header + source;
    const char* text = whole.c_str();
    const GLuint shader = glCreateShader(stage);
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint good = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
    if (good) return shader;

    char complaint[1024] = "";
    glGetShaderInfoLog(shader, sizeof complaint, nullptr, complaint);
    logLine("a shader doesn't compile: %s", complaint);
    glDeleteShader(shader);
    return 0;
}
} // namespace

Program* Program::create(const std::string& vertexSource, const std::string& fragmentSource) {
    return createObject<Program>(vertexSource, fragmentSource);
}

bool Program::init(const std::string& vertexSource, const std::string& fragmentSource) {
    // Counts as success with `name_` left at 0; uniform lookups then give -1, and `setUniform`
    // drops their values.
    if (!SDL_GL_GetCurrentContext()) return true; // logic without a picture
    const GLuint vertex = compile(GL_VERTEX_SHADER, vertexSource);
    const GLuint fragment = compile(GL_FRAGMENT_SHADER, fragmentSource);
    if (vertex && fragment) {
        name_ = glCreateProgram();
        glAttachShader(name_, vertex);
        glAttachShader(name_, fragment);
        // Slots take effect at linking only, so they are bound before it. The renderer points its
        // vertex arrays at the same slots once per frame, whatever program follows.
        glBindAttribLocation(name_, kPosition, "a_position");
        glBindAttribLocation(name_, kTexCoord, "a_texCoord");
        glBindAttribLocation(name_, kColor, "a_color");
        glLinkProgram(name_);
    }
    // A shader that is attached lives on until its program is deleted, and GL ignores the name 0,
    // so this fits success and failure alike.
    glDeleteShader(vertex);
    glDeleteShader(fragment);
    GLint good = 0;
    if (name_) glGetProgramiv(name_, GL_LINK_STATUS, &good);
    if (!good) logLine("a shader program doesn't link");
    else projection_ = glGetUniformLocation(name_, "u_projection");
    return good;
}

Program::~Program() {
    // A GL name can't be deleted without a context.
    if (name_ && SDL_GL_GetCurrentContext()) glDeleteProgram(name_);
}

int Program::getUniformLocation(const std::string& name) const {
    return name_ ? glGetUniformLocation(name_, name.c_str()) : -1;
}

void Program::add(Program* program, const std::string& name) { programs()[name] = program; }

Program* Program::get(const std::string& name) {
    auto found = programs().find(name);
    return found == programs().end() ? nullptr : found->second.get();
}

bool ProgramState::init(Program* program) {
    program_ = program;
    return program != nullptr;
}

// Needs a state whose `init` got a program, as `program_` is used unchecked.
void ProgramState::setUniform(const std::string& name, Color4F value) {
    setUniform(program_->getUniformLocation(name), value);
}

void ProgramState::setUniform(int location, Color4F value) {
    // A uniform the program lacks has the location -1 and is passed over.
    if (location >= 0) uniforms_[location] = value;
}
