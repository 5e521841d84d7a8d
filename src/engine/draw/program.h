#pragma once

#include "engine/base/ref.h"
#include "engine/base/types.h"

#include <cstdint>
#include <map>
#include <string>

// A shader program. Vertices arrive transformed into design points, so the vertex stage applies the
// projection (`u_projection`) only; attributes are `a_position`, `a_texCoord`, `a_color`, the
// picture is `u_texture`.
class Program : public Ref {
public:
    static Program* create(const std::string& vertexSource, const std::string& fragmentSource);
    ~Program() override;
    bool init(const std::string& vertexSource, const std::string& fragmentSource);

    int getUniformLocation(const std::string& name) const;
    uint32_t getName() const { return name_; }

    static const char* kVertexSource; // the usual one, for programs that change only the fragment stage

    // By name, for the whole run.
    static void add(Program* program, const std::string& name);
    static Program* get(const std::string& name);
    static void removeAll();

private:
    uint32_t name_ = 0;
};

// A program with the uniforms of one node.
class ProgramState : public Ref {
public:
    static ProgramState* create(Program* program) { return createObject<ProgramState>(program); }
    bool init(Program* program);

    Program* getProgram() const { return program_; }
    void setUniform(const std::string& name, Color4F value);
    const std::map<int, Color4F>& getUniforms() const { return uniforms_; }

private:
    RefPtr<Program> program_;
    std::map<int, Color4F> uniforms_;
};
