#pragma once

#include <memory>

#include "engine/render/Batches.h"

namespace Engine {

// Draws lists with the graphics card. The only class that knows its programs and buffers.
class Painter {
public:
    Painter();
    ~Painter();

    struct Costs {
        int drawCalls = 0;
        int triangles = 0;
    };
    // Into the target that is bound, which has this size in pixels.
    void Draw(const DrawList& list, int width, int height, Costs& costs);

private:
    struct Program;

    const Program& ProgramFor(const Material& material);
    void Upload(const DrawList& list);
    void Apply(const Material& material, const DrawList& list);

    Batches batches;
    std::vector<std::unique_ptr<Program>> programs;
    std::unique_ptr<Texture> white;
    unsigned layout = 0;
    unsigned vertexBuffer = 0;
    unsigned indexBuffer = 0;
};

}  // namespace Engine
