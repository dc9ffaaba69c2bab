#include "engine/render/Painter.h"

#include <epoxy/gl.h>

#include "engine/base/Log.h"

namespace Engine {

namespace {

constexpr const char* vertexShader = R"(#version 300 es
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 pictureUv;
layout(location = 2) in vec4 straightColor;
layout(location = 3) in vec2 extraIn;
uniform mat4 projection;
out vec2 uv;
out vec4 color;
out vec2 extra;
void main() {
    gl_Position = projection * vec4(position, 1.0);
    uv = pictureUv;
    color = vec4(straightColor.rgb * straightColor.a, straightColor.a);
    extra = extraIn;
}
)";

constexpr const char* fragmentShader = R"(#version 300 es
precision highp float;
in vec2 uv;
in vec4 color;
in vec2 extra;
uniform sampler2D picture;
uniform sampler2D first;
uniform sampler2D second;
uniform vec4 values[8];
out vec4 result;
vec4 Premultiplied(vec4 straight) { return vec4(straight.rgb * straight.a, straight.a); }
vec4 Paint() { )";

unsigned Compile(GLenum kind, const std::string& text, std::string_view name) {
    const unsigned shader = glCreateShader(kind);
    const char* start = text.c_str();
    glShaderSource(shader, 1, &start, nullptr);
    glCompileShader(shader);
    GLint isDone = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isDone);
    if (!isDone) {
        char message[1024] = {};
        glGetShaderInfoLog(shader, sizeof message, nullptr, message);
        Log::Error("The shader " + std::string(name) + " cannot be used: " + message);
    }
    return shader;
}

void UseBlend(BlendMode blend) {
    switch (blend) {
        case BlendMode::Alpha:
            glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
            break;
        case BlendMode::Additive:
            glBlendFunc(GL_ONE, GL_ONE);
            break;
        case BlendMode::Multiply:
            glBlendFunc(GL_DST_COLOR, GL_ONE_MINUS_SRC_ALPHA);
            break;
        case BlendMode::Opaque:
            glBlendFunc(GL_ONE, GL_ZERO);
            break;
    }
}

void Bind(int unit, const Texture& texture) {
    glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
    glBindTexture(GL_TEXTURE_2D, texture.Handle());
}

}  // namespace

struct Painter::Program {
    explicit Program(const ShaderInfo& shader) : shader(&shader) {
        id = glCreateProgram();
        const unsigned parts[] = {
            Compile(GL_VERTEX_SHADER, vertexShader, shader.name),
            Compile(GL_FRAGMENT_SHADER,
                    std::string(fragmentShader) + shader.paint + "}\nvoid main() { result = Paint(); }", shader.name)};
        for (const unsigned part : parts) {
            glAttachShader(id, part);
            glDeleteShader(part);
        }
        glLinkProgram(id);
        glUseProgram(id);
        projection = glGetUniformLocation(id, "projection");
        values = glGetUniformLocation(id, "values");
        const char* samplers[] = {"picture", "first", "second"};
        for (int unit = 0; unit < 3; ++unit) glUniform1i(glGetUniformLocation(id, samplers[unit]), unit);
    }
    ~Program() { glDeleteProgram(id); }

    const ShaderInfo* shader;
    unsigned id;
    int projection;
    int values;
};

Painter::Painter() {
    Image pixel = Image::Blank(1, 1);
    pixel.pixels.assign(4, 255);
    white = std::make_unique<Texture>(pixel, TextureFilter::Nearest);

    glGenVertexArrays(1, &layout);
    glGenBuffers(1, &vertexBuffer);
    glGenBuffers(1, &indexBuffer);
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    const auto attribute = [](unsigned index, int count, GLenum type, bool isNormalized, size_t offset) {
        glEnableVertexAttribArray(index);
        glVertexAttribPointer(index, count, type, isNormalized, sizeof(Vertex), reinterpret_cast<const void*>(offset));
    };
    attribute(0, 3, GL_FLOAT, false, offsetof(Vertex, position));
    attribute(1, 2, GL_FLOAT, false, offsetof(Vertex, uv));
    attribute(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
    attribute(3, 2, GL_FLOAT, false, offsetof(Vertex, extra));
}

Painter::~Painter() {
    glDeleteVertexArrays(1, &layout);
    glDeleteBuffers(1, &vertexBuffer);
    glDeleteBuffers(1, &indexBuffer);
}

const Painter::Program& Painter::ProgramFor(const Material& material) {
    for (const auto& program : programs) {
        if (program->shader == &material.Program()) return *program;
    }
    return *programs.emplace_back(std::make_unique<Program>(material.Program()));
}

void Painter::Upload(const DrawList& list) {
    const auto fill = [](GLenum target, const auto& data) {
        glBufferData(target, static_cast<GLsizeiptr>(data.size() * sizeof data[0]), data.data(), GL_STREAM_DRAW);
    };
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    fill(GL_ARRAY_BUFFER, list.vertices);
    fill(GL_ELEMENT_ARRAY_BUFFER, batches.Indices());
}

void Painter::Apply(const Material& material, const DrawList& list) {
    const Program& program = ProgramFor(material);
    glUseProgram(program.id);
    glUniformMatrix4fv(program.projection, 1, false, list.projection.data());
    glUniform4fv(program.values, ShaderInfo::MostValues, &material.Values()[0].r);
    for (size_t i = 0; i < ShaderInfo::MostTextures; ++i) {
        const Texture* texture = material.Textures()[i].Get();
        Bind(static_cast<int>(i) + 1, texture ? *texture : *white);
    }
    UseBlend(material.Blend());
}

void Painter::Draw(const DrawList& list, int width, int height, Costs& costs) {
    batches.Build(list);
    if (batches.Visible().empty()) return;
    Upload(list);
    glViewport(0, 0, width, height);
    glEnable(GL_BLEND);
    for (const Batches::Batch& batch : batches.Visible()) {
        Apply(batch.state.material ? *batch.state.material : Material::Default(), list);
        Bind(0, batch.state.texture ? *batch.state.texture : *white);
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.indexCount), GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(batch.firstIndex * sizeof(uint32_t)));
        ++costs.drawCalls;
        costs.triangles += static_cast<int>(batch.indexCount / 3);
    }
}

}  // namespace Engine
