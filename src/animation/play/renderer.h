#pragma once

class Program;

namespace FlashMotion {

inline constexpr const char* SHADER_NAME = "FL_add_shader";

// The program that adds a colour to a picture. Set up once, when there is a context.
class FLRenderer {
public:
    static void setupProgramShader();
    static Program* getProgram(); // null before
    static int getUniformColor();
};

} // namespace FlashMotion
