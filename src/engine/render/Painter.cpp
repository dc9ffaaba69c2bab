#include "engine/render/Painter.h"

#include <epoxy/gl.h>

#include <cmath>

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

const Material& MaterialOf(const Batches::Batch& batch) {
    return batch.state.material ? *batch.state.material : Material::Default();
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

    glGenSamplers(1, &plainSampler);
    for (const GLenum axis : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T})
        glSamplerParameteri(plainSampler, axis, GL_CLAMP_TO_EDGE);
    for (const GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glSamplerParameteri(plainSampler, filter, GL_LINEAR);
}

Painter::~Painter() {
    glDeleteVertexArrays(1, &layout);
    glDeleteBuffers(1, &vertexBuffer);
    glDeleteBuffers(1, &indexBuffer);
    glDeleteSamplers(1, &plainSampler);
}

void Painter::Draw(const DrawList& newList, PaintTarget& newTarget, std::span<const PixelArea> areas, Costs& newCosts) {
    std::vector<PixelArea> covers;
    ownBatches.Build(newList, covers);
    Draw(newList, ownBatches, newTarget, areas, newCosts);
}

void Painter::Draw(const DrawList& newList, const Batches& newBatches, PaintTarget& newTarget,
                   std::span<const PixelArea> areas, Costs& newCosts) {
    list = &newList;
    costs = &newCosts;
    target = &newTarget;
    target->Use();
    hasDepth = false;
    batches = &newBatches;
    if (batches->Visible().empty()) return;

    Upload();
    glViewport(0, 0, target->Width(), target->Height());
    glEnable(GL_BLEND);
    glEnable(GL_SCISSOR_TEST);
    for (const PixelArea& each : areas) {
        area = each;
        DrawArea();
    }
    UseTarget(false);
    UseMask(0);
    glBindSampler(0, 0);
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_DEPTH_TEST);
}

void Painter::DrawArea() {
    markedMask = 0;
    const bool isStraight = list->IsStraight();
    for (const Batches::Batch& batch : batches->Visible()) {
        const float spread = MaterialOf(batch).Spread();
        const int reach = spread > 0 ? static_cast<int>(std::ceil(spread / list->PixelSize())) : 0;
        if (isStraight && !batches->IsIn(batch, area.Grown(reach))) continue;
        UseTarget(batch.state.mask || batch.state.isSolid);
        UseMask(batch.state.mask);
        UseDepth(batch);
        DrawBatch(batch);
    }
}

void Painter::Upload() {
    const std::span<const Vertex> first = list->vertices, second = batches->MoreVertices();
    const std::span<const uint32_t> indices = batches->Indices();
    glBindVertexArray(layout);
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    const auto firstSize = static_cast<GLsizeiptr>(first.size_bytes());
    const auto secondSize = static_cast<GLsizeiptr>(second.size_bytes());
    glBufferData(GL_ARRAY_BUFFER, firstSize + secondSize, second.empty() ? first.data() : nullptr, GL_STREAM_DRAW);
    if (!second.empty()) {
        glBufferSubData(GL_ARRAY_BUFFER, 0, firstSize, first.data());
        glBufferSubData(GL_ARRAY_BUFFER, firstSize, secondSize, second.data());
    }
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(indices.size_bytes()), indices.data(),
                 GL_STREAM_DRAW);
}

void Painter::DrawBatch(const Batches::Batch& batch, Purpose purpose) {
    const ShaderInfo& shader = MaterialOf(batch).Program();
    if (shader.copies == 0) return DrawCopies(batch, shader, purpose, 1);
    const bool canLeaveOut = purpose == Purpose::Show && batch.state.mask == 0 && !batch.state.isSolid;
    if (canLeaveOut) MarkOpaqueParts(batch);
    DrawCopies(batch, shader, purpose, shader.copies);
    if (canLeaveOut) UseMask(0), UseTarget(false);
    DrawCopies(batch, Material::Default().Program(), purpose, 1);
}

void Painter::MarkOpaqueParts(const Batches::Batch& batch) {
    UseTarget(true);
    glEnable(GL_STENCIL_TEST);
    const float spread = MaterialOf(batch).Spread();
    const Rect& bounds = batch.bounds;
    const Rect around(bounds.x - spread, bounds.y - spread, bounds.width + 2 * spread, bounds.height + 2 * spread);
    UseClip(list->IsStraight() ? around : Rect());
    glClear(GL_STENCIL_BUFFER_BIT);
    markedMask = 0;
    glStencilFunc(GL_ALWAYS, 1, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
    glColorMask(false, false, false, false);
    DrawCopies(batch, Material::Default().Program(), Purpose::MarkOpaque, 1);
    glColorMask(true, true, true, true);
    glStencilFunc(GL_EQUAL, 0, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
}

void Painter::DrawCopies(const Batches::Batch& batch, const ShaderInfo& shader, Purpose purpose, int copies) {
    UseClip(batch.state.clip);
    UseMaterial(batch, shader, purpose);
    glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(batch.indexCount), GL_UNSIGNED_INT,
                            reinterpret_cast<const void*>(batch.firstIndex * sizeof(uint32_t)), copies);
    ++costs->drawCalls;
    costs->triangles += static_cast<int>(batch.indexCount / 3) * copies;
}

void Painter::UseMaterial(const Batches::Batch& batch, const ShaderInfo& shader, Purpose purpose) {
    const Material& material = MaterialOf(batch);
    const Texture* picture = batch.state.texture;
    const Material& plain = Material::Default();
    const auto& values = &shader == &material.Program() ? material.Values() : plain.Values();
    const bool isWhite = batch.isWhite && picture && &shader == &plain.Program() && values == plain.Values();
    ProgramFor({&shader, picture != nullptr, isWhite, purpose}).Use(list->projection, values);
    Bind(0, picture ? *picture : *white);
    const bool needsCopies = batch.isShrunk || !picture || picture->Filter() != TextureFilter::Smooth;
    glBindSampler(0, needsCopies || picture->Wrap() == TextureWrap::Repeat ? 0 : plainSampler);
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
    const PixelArea pixels = clip == Rect() ? area : list->PixelsOf(clip).Common(area);
    glScissor(pixels.x, pixels.y, std::max(pixels.width, 0), std::max(pixels.height, 0));
}

void Painter::UseTarget(bool needsDepth) {
    if (std::exchange(hasDepth, needsDepth) != needsDepth) target->Use(needsDepth);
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
    const std::span<const Batches::Batch> marks = batches->Marks(mask);
    const int outer = marks.empty() ? 0 : marks.front().state.mask;
    const int value = outer ? Mark(outer) : 0;
    glStencilFunc(GL_EQUAL, value, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
    for (const Batches::Batch& batch : marks) DrawBatch(batch, Purpose::Mark);
    return value + 1;
}

void Painter::UseDepth(const Batches::Batch& batch) {
    if (!batch.state.isSolid) {
        glDisable(GL_DEPTH_TEST);
        return;
    }
    glEnable(GL_DEPTH_TEST);
    UseClip(list->IsStraight() ? batch.bounds : Rect());
    glClear(GL_DEPTH_BUFFER_BIT);
    // First only the depth, so that each pixel is painted once, by its nearest part.
    glDepthFunc(GL_LESS);
    glColorMask(false, false, false, false);
    DrawBatch(batch);
    glColorMask(true, true, true, true);
    glDepthFunc(GL_EQUAL);
}

}  // namespace Engine
