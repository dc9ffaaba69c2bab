#pragma once

#include <memory>

#include "engine/render/Batches.h"
#include "engine/render/Changes.h"
#include "engine/render/PaintTarget.h"
#include "engine/render/ShaderProgram.h"

namespace Engine {

// Draws lists with the graphics card: the one class that knows its programs and buffers.
class Painter {
public:
    Painter();
    ~Painter();

    struct Costs {
        int drawCalls = 0;
        int triangles = 0;
    };
    // Into the given parts of the target.
    void Draw(const DrawList& list, PaintTarget& target, std::span<const PixelArea> areas, Costs& costs);
    void Draw(const DrawList& list, const Batches& batches, PaintTarget& target, std::span<const PixelArea> areas,
              Costs& costs);

private:
    void DrawArea();
    void Upload();
    using Purpose = ShaderProgram::Purpose;
    void DrawBatch(const Batches::Batch& batch, Purpose purpose = Purpose::Show);
    void DrawCopies(const Batches::Batch& batch, const ShaderInfo& shader, Purpose purpose, int copies);
    // The copies behind a picture need not be painted where nothing is seen through it.
    void MarkOpaqueParts(const Batches::Batch& batch);
    void UseMaterial(const Batches::Batch& batch, const ShaderInfo& shader, Purpose purpose);
    const ShaderProgram& ProgramFor(const ShaderProgram::Variant& variant);
    void UseClip(const Rect& clip);
    void UseMask(int mask);
    void UseDepth(const Batches::Batch& batch);
    void UseTarget(bool hasDepth);
    // Marks where the mask shows; gives the value that stands there then.
    int Mark(int mask);

    Batches ownBatches;
    std::vector<std::unique_ptr<ShaderProgram>> programs;
    std::unique_ptr<Texture> white;
    unsigned layout = 0;
    unsigned vertexBuffer = 0;
    unsigned indexBuffer = 0;
    unsigned plainSampler = 0;  // asks no smaller copies, which is several times as fast for software

    // Of the list that is being drawn.
    const DrawList* list = nullptr;
    const Batches* batches = nullptr;
    PaintTarget* target = nullptr;
    bool hasDepth = false;
    Costs* costs = nullptr;
    PixelArea area;  // that is being painted
    int markedMask = 0;
    int markedValue = 0;
};

}  // namespace Engine
