#pragma once

#include <memory>

#include "engine/render/Batches.h"
#include "engine/render/Changes.h"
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
    // Into the given parts of the target that is bound, which has this size in pixels. Masks and solid things need its
    // depth and stencil.
    void Draw(const DrawList& list, int width, int height, std::span<const PixelArea> areas, Costs& costs);

private:
    void DrawArea();
    void Upload();
    void DrawBatch(const Batches::Batch& batch, bool isMark = false);
    void UseMaterial(const Material& material, bool hasPicture, bool isMark);
    const ShaderProgram& ProgramFor(const ShaderProgram::Variant& variant);
    void UseClip(const Rect& clip);
    void UseMask(int mask);
    void UseDepth(const Batches::Batch& batch);
    // Marks where the mask shows; gives the value that stands there then.
    int Mark(int mask);
    // Only a camera that looks straight ahead sees everything within its bounds.
    bool IsStraight() const;
    PixelArea PixelsOf(const Rect& area) const;

    Batches batches;
    std::vector<std::unique_ptr<ShaderProgram>> programs;
    std::unique_ptr<Texture> white;
    unsigned layout = 0;
    unsigned vertexBuffer = 0;
    unsigned indexBuffer = 0;

    // Of the list that is being drawn.
    const DrawList* list = nullptr;
    Costs* costs = nullptr;
    int width = 0;
    int height = 0;
    PixelArea area;  // that is being painted
    int markedMask = 0;
    int markedValue = 0;
};

}  // namespace Engine
