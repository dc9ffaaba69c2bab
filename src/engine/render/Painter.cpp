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
uniform vec4 values[8];
out vec2 uv;
out vec4 color;
out vec2 extra;
flat out float copy;
vec2 Move();
void main() {
    copy = float(gl_InstanceID);
    gl_Position = projection * vec4(position.xy + Move(), position.z, 1.0);
    uv = pictureUv;
    color = vec4(straightColor.rgb * straightColor.a, straightColor.a);
    extra = extraIn;
}
vec2 Move() { )";

constexpr const char* fragmentShader = R"(#version 300 es
precision highp float;
in vec2 uv;
in vec4 color;
in vec2 extra;
flat in float copy;
uniform sampler2D picture;
uniform sampler2D first;
uniform sampler2D second;
uniform vec4 values[8];
out vec4 result;
vec4 Premultiplied(vec4 straight) { return vec4(straight.rgb * straight.a, straight.a); }
vec4 Paint() { )";

constexpr const char* showPixel = "}\nvoid main() { result = Paint(); }";
// A mask has no half-covered pixels.
constexpr const char* markPixel = "}\nvoid main() { if (Paint().a < 0.5) discard; result = vec4(0.0); }";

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
    Program(const ShaderInfo& shader, bool isMark) : shader(&shader), isMark(isMark) {
        id = glCreateProgram();
        const unsigned parts[] = {
            Compile(GL_VERTEX_SHADER, std::string(vertexShader) + shader.move + "}", shader.name),
            Compile(GL_FRAGMENT_SHADER, std::string(fragmentShader) + shader.paint + (isMark ? markPixel : showPixel),
                    shader.name)};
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
    bool isMark;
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

void Painter::Draw(const DrawList& newList, int newWidth, int newHeight, Costs& newCosts) {
    list = &newList;
    costs = &newCosts;
    width = newWidth;
    height = newHeight;
    markedMask = 0;
    batches.Build(newList);
    if (batches.Visible().empty()) return;

    Upload();
    glViewport(0, 0, width, height);
    glEnable(GL_BLEND);
    for (const Batches::Batch& batch : batches.Visible()) {
        UseMask(batch.state.mask);
        UseDepth(batch);
        DrawBatch(batch);
    }
    UseMask(0);
    UseClip({});
    glDisable(GL_DEPTH_TEST);
}

void Painter::Upload() {
    const auto fill = [](GLenum target, const auto& data) {
        glBufferData(target, static_cast<GLsizeiptr>(data.size() * sizeof data[0]), data.data(), GL_STREAM_DRAW);
    };
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    fill(GL_ARRAY_BUFFER, list->vertices);
    fill(GL_ELEMENT_ARRAY_BUFFER, batches.Indices());
}

void Painter::DrawBatch(const Batches::Batch& batch, bool isMark) {
    const Material& material = batch.state.material ? *batch.state.material : Material::Default();
    UseClip(batch.state.clip);
    UseMaterial(material, isMark);
    Bind(0, batch.state.texture ? *batch.state.texture : *white);
    const int copies = material.Program().copies;
    glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(batch.indexCount), GL_UNSIGNED_INT,
                            reinterpret_cast<const void*>(batch.firstIndex * sizeof(uint32_t)), copies);
    ++costs->drawCalls;
    costs->triangles += static_cast<int>(batch.indexCount / 3) * copies;
}

void Painter::UseMaterial(const Material& material, bool isMark) {
    const Program& program = ProgramFor(material.Program(), isMark);
    glUseProgram(program.id);
    glUniformMatrix4fv(program.projection, 1, false, list->projection.data());
    glUniform4fv(program.values, ShaderInfo::MostValues, &material.Values()[0].r);
    for (size_t i = 0; i < ShaderInfo::MostTextures; ++i) {
        const Texture* texture = material.Textures()[i].Get();
        Bind(static_cast<int>(i) + 1, texture ? *texture : *white);
    }
    UseBlend(material.Blend());
}

const Painter::Program& Painter::ProgramFor(const ShaderInfo& shader, bool isMark) {
    for (const auto& program : programs) {
        if (program->shader == &shader && program->isMark == isMark) return *program;
    }
    return *programs.emplace_back(std::make_unique<Program>(shader, isMark));
}

void Painter::UseClip(const Rect& clip) {
    if (clip == Rect()) {
        glDisable(GL_SCISSOR_TEST);
        return;
    }
    const PixelArea pixels = PixelsOf(clip);
    glEnable(GL_SCISSOR_TEST);
    glScissor(pixels.x, pixels.y, pixels.width, pixels.height);
}

void Painter::UseMask(int mask) {
    if (mask == 0) {
        glDisable(GL_STENCIL_TEST);
        return;
    }
    glEnable(GL_STENCIL_TEST);
    if (mask != markedMask) {
        UseClip({});
        glClear(GL_STENCIL_BUFFER_BIT);
        glDisable(GL_DEPTH_TEST);
        glColorMask(false, false, false, false);
        markedValue = Mark(mask);
        glColorMask(true, true, true, true);
        markedMask = mask;
    }
    glStencilFunc(GL_EQUAL, markedValue, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
}

int Painter::Mark(int mask) {
    const std::span<const Batches::Batch> marks = batches.Marks(mask);
    const int outer = marks.empty() ? 0 : marks.front().state.mask;
    const int value = outer ? Mark(outer) : 0;
    glStencilFunc(GL_EQUAL, value, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
    for (const Batches::Batch& batch : marks) DrawBatch(batch, true);
    return value + 1;
}

void Painter::UseDepth(const Batches::Batch& batch) {
    if (!batch.state.isSolid) {
        glDisable(GL_DEPTH_TEST);
        return;
    }
    glEnable(GL_DEPTH_TEST);
    UseClip(batch.bounds);
    glClear(GL_DEPTH_BUFFER_BIT);
    // First only the depth, so that each pixel is painted once, by its nearest part.
    glDepthFunc(GL_LESS);
    glColorMask(false, false, false, false);
    DrawBatch(batch);
    glColorMask(true, true, true, true);
    glDepthFunc(GL_EQUAL);
}

// The corners may lie anywhere, as seen by a camera that is turned.
Painter::PixelArea Painter::PixelsOf(const Rect& area) const {
    const auto& m = list->projection;
    Vector2 low(1, 1);
    Vector2 high(-1, -1);
    for (const Vector2 corner : {area.Min(), {area.Max().x, area.y}, area.Max(), {area.x, area.Max().y}}) {
        const float divisor = std::max(m[3] * corner.x + m[7] * corner.y + m[15], 1e-6f);
        const Vector2 point((m[0] * corner.x + m[4] * corner.y + m[12]) / divisor,
                            (m[1] * corner.x + m[5] * corner.y + m[13]) / divisor);
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    const auto pixel = [](float share, int size) {
        return RoundToInt((Clamp(share, -1, 1) + 1) / 2 * static_cast<float>(size));
    };
    const int x = pixel(low.x, width);
    const int y = pixel(low.y, height);
    return {x, y, pixel(high.x, width) - x, pixel(high.y, height) - y};
}

}  // namespace Engine
