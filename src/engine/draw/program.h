#pragma once

#include "engine/base/ref.h"
#include "engine/base/types.h"

#include <cstdint>
#include <map>
#include <string>

// A shader program. Vertices arrive transformed into design points, so the vertex stage applies the
// projection (`u_projection`) only; attributes are `a_position`, `a_texCoord`, `a_color`, the
// picture is `u_texture`. The fragment stage needs no precision statement.
class Program : public Ref {
public:
    enum Attribute { kPosition, kTexCoord, kColor };
    static const char* const kVertexSource; // the usual one: hands on `v_texCoord` and `v_color`

    static Program* create(const std::string& vertexSource, const std::string& fragmentSource);
    ~Program() override;
    bool init(const std::string& vertexSource, const std::string& fragmentSource);

    int getUniformLocation(const std::string& name) const; // -1 when it has none
    int getProjectionLocation() const { return projection_; }
    uint32_t getName() const { return name_; }

    // By name, for the whole run.
    static void add(Program* program, const std::string& name);
    static Program* get(const std::string& name);

private:
    uint32_t name_ = 0;
    int projection_ = -1;
};

// A program with the uniforms of one node.
class ProgramState : public Ref {
public:
    static ProgramState* create(Program* program) { return createObject<ProgramState>(program); }
    bool init(Program* program);

    Program* getProgram() const { return program_; }
    void setUniform(const std::string& name, Color4F value);
    void setUniform(int location, Color4F value);
    const std::map<int, Color4F>& getUniforms() const { return uniforms_; }
    // Drawn with the same result, and so in one batch.
    bool operator==(const ProgramState& other) const {
        return program_ == other.program_ && uniforms_ == other.uniforms_;
    }

private:
    RefPtr<Program> program_;
    std::map<int, Color4F> uniforms_;
};
