/*
 * Builds one OpenGL ES program from fixed heads and the snippets of a shader description, and
 * makes it ready for drawing. The constructor joins the texts, compiles both stages, links them
 * and looks up the two uniforms that are set anew with each use. Use makes the program current and
 * then uploads the projection and the values. All of this needs a current GL context.
 */
#include "engine/render/ShaderProgram.h"

#include <epoxy/gl.h>

#include "engine/base/Log.h"

namespace Engine {

namespace {

// Goes first in both sources, since only blanks and comments may stand before #version.
constexpr const char* common = R"(#version 300 es
precision highp float;
precision highp int;
precision highp sampler2D;
uniform vec4 values[8];
vec4 Premultiplied(vec4 straight) { return vec4(straight.rgb * straight.a, straight.a); }
)";

constexpr const char* vertexHead = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 pictureUv;
layout(location = 2) in vec4 straightColor;
layout(location = 3) in vec2 extraIn;
uniform mat4 projection;
out vec4 color;  // first, since software that draws takes the first one for a colour
out vec2 uv;
out vec2 extra;
vec2 Move(float copy);
vec4 Tint();
void main() {
    gl_Position = projection * vec4(position.xy + Move(float(gl_InstanceID)), position.z, 1.0);
    uv = pictureUv;
    color = Premultiplied(straightColor) * Tint();
    extra = extraIn;
}
)";

constexpr const char* fragmentHead = R"(
in vec4 color;
in vec2 uv;
in vec2 extra;
uniform sampler2D picture;
uniform sampler2D first;
uniform sampler2D second;
out vec4 result;
)";

// By their purpose. A mask has no half-covered pixels.
constexpr const char* ends[] = {"void main() { result = Paint(); }",
                                "void main() { if (Paint().a < 0.5) discard; result = vec4(0.0); }",
                                "void main() { if (Paint().a < 0.998) discard; result = vec4(0.0); }"};

}  // namespace

ShaderProgram::ShaderProgram(const Variant& variant) : variant(variant), id(glCreateProgram()) {
    const ShaderInfo& shader = *variant.shader;
    const char* tint = shader.isTinted ? "Premultiplied(values[0])" : "vec4(1.0)";
    // The move text is the body of a function and has to return an offset, while the tint is put
    // in as an expression.
    Compile(id, GL_VERTEX_SHADER,
            {common, vertexHead, "vec2 Move(float copy) {", shader.move, "}\nvec4 Tint() { return ", tint, "; }"},
            shader.name);
    const char* pixel = variant.hasPicture ? "texture(picture, uv)" : "vec4(1.0)";
    // The define comes after the head, or it would also replace the name in the declaration of
    // color there. The purpose is the index into ends, so both must keep the same order.
    Compile(id, GL_FRAGMENT_SHADER,
            {common, fragmentHead, "vec4 Picture() { return ", pixel, "; }\n",
             variant.isWhite ? "#define color vec4(1.0)\n" : "", "vec4 Paint() {", shader.paint, "}\n",
             ends[static_cast<size_t>(variant.purpose)]},
            shader.name);
    glLinkProgram(id);
    // glUniform1i writes to the current program, so this one has to be in use first.
    glUseProgram(id);
    projectionPlace = glGetUniformLocation(id, "projection");
    valuesPlace = glGetUniformLocation(id, "values");
    const char* samplers[] = {"picture", "first", "second"};
    // A sampler that the shader does not use has the place -1, which GL ignores.
    for (int unit = 0; unit < 3; ++unit) glUniform1i(glGetUniformLocation(id, samplers[unit]), unit);
}

void ShaderProgram::Compile(unsigned program, unsigned kind, std::initializer_list<const char*> texts,
                            std::string_view name) {
    const unsigned shader = glCreateShader(kind);
    glShaderSource(shader, static_cast<GLsizei>(texts.size()), texts.begin(), nullptr);
    glCompileShader(shader);
    GLint isDone = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isDone);
    if (!isDone) {
        char message[1024] = {};
        glGetShaderInfoLog(shader, sizeof message, nullptr, message);
        Log::Error("The shader " + std::string(name) + " cannot be used: " + message);
    }
    glAttachShader(program, shader);
    // Only marks the shader for deletion; it lives on while it is attached to the program.
    glDeleteShader(shader);
}

ShaderProgram::~ShaderProgram() { glDeleteProgram(id); }

void ShaderProgram::Use(const std::array<float, 16>& projection,
                        const std::array<Color, ShaderInfo::MostValues>& values) const {
    glUseProgram(id);
    glUniformMatrix4fv(projectionPlace, 1, false, projection.data());
    // Reads all values as one run of floats that starts at the first r, so Color must stay four
    // floats without gaps.
    glUniform4fv(valuesPlace, ShaderInfo::MostValues, &values[0].r);
}

}  // namespace Engine
