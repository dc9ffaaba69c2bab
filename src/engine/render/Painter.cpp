#include "engine/render/Painter.h"

#include <epoxy/gl.h>

#include "engine/base/Log.h"

namespace Engine {

namespace {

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

Painter::Painter() {
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);  // rows of any length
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

void Painter::Draw(const DrawList& newList, int newWidth, int newHeight, std::span<const PixelArea> areas,
                   Costs& newCosts) {
    list = &newList;
    costs = &newCosts;
    width = newWidth;
    height = newHeight;
    batches.Build(newList);
    if (batches.Visible().empty()) return;

    Upload();
    glViewport(0, 0, width, height);
    glEnable(GL_BLEND);
    glEnable(GL_SCISSOR_TEST);
    for (const PixelArea& each : areas) {
        area = each;
        DrawArea();
    }
    UseMask(0);
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_DEPTH_TEST);
}

void Painter::DrawArea() {
    markedMask = 0;
    const bool isStraight = IsStraight();
    for (const Batches::Batch& batch : batches.Visible()) {
        const bool isSpread = batch.state.material && batch.state.material->Program().copies > 1;
        if (isStraight && !isSpread && PixelsOf(batch.bounds).Grown(1).Common(area).IsEmpty()) continue;
        UseMask(batch.state.mask);
        UseDepth(batch);
        DrawBatch(batch);
    }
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
    UseMaterial(material, batch.state.texture != nullptr, isMark);
    Bind(0, batch.state.texture ? *batch.state.texture : *white);
    const int copies = material.Program().copies;
    glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(batch.indexCount), GL_UNSIGNED_INT,
                            reinterpret_cast<const void*>(batch.firstIndex * sizeof(uint32_t)), copies);
    ++costs->drawCalls;
    costs->triangles += static_cast<int>(batch.indexCount / 3) * copies;
}

void Painter::UseMaterial(const Material& material, bool hasPicture, bool isMark) {
    ProgramFor({&material.Program(), hasPicture, isMark}).Use(list->projection, material.Values());
    for (size_t i = 0; i < ShaderInfo::MostTextures; ++i) {
        const Texture* texture = material.Textures()[i].Get();
        Bind(static_cast<int>(i) + 1, texture ? *texture : *white);
    }
    UseBlend(material.Blend());
}

const ShaderProgram& Painter::ProgramFor(const ShaderProgram::Variant& variant) {
    for (const auto& program : programs) {
        if (program->Kind() == variant) return *program;
    }
    return *programs.emplace_back(std::make_unique<ShaderProgram>(variant));
}

void Painter::UseClip(const Rect& clip) {
    const PixelArea pixels = clip == Rect() ? area : PixelsOf(clip).Common(area);
    glScissor(pixels.x, pixels.y, std::max(pixels.width, 0), std::max(pixels.height, 0));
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
    UseClip(IsStraight() ? batch.bounds : Rect());
    glClear(GL_DEPTH_BUFFER_BIT);
    // First only the depth, so that each pixel is painted once, by its nearest part.
    glDepthFunc(GL_LESS);
    glColorMask(false, false, false, false);
    DrawBatch(batch);
    glColorMask(true, true, true, true);
    glDepthFunc(GL_EQUAL);
}

bool Painter::IsStraight() const {
    const auto& m = list->projection;
    return m[3] == 0 && m[7] == 0 && m[11] == 0 && m[8] == 0 && m[9] == 0;
}

// The corners may lie anywhere, as seen by a camera that is turned.
PixelArea Painter::PixelsOf(const Rect& area) const {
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
