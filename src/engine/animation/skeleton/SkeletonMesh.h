#pragma once

#include <span>
#include <vector>

#include "engine/animation/skeleton/Skeleton.h"
#include "engine/render/DrawList.h"

namespace Engine {

// The triangles of a posed skeleton, in runs that can each be drawn at once. Keeps its memory from frame to frame.
class SkeletonMesh {
public:
    struct Run {
        const Texture* texture;
        size_t part;  // how many of the given cuts lie before it
        std::span<const Vertex> vertices;
        std::span<const uint16_t> indices;
    };

    // A new part begins at each slot in the list, which is in their order.
    void Build(Skeleton& skeleton, const Matrix& space, Color tint, std::span<const size_t> cuts = {});
    const std::vector<Run>& Runs() const { return runs; }
    // The smallest rectangle around all corners; empty when nothing shows.
    Rect Bounds() const;

private:
    struct RunStart {
        const Texture* texture;
        size_t part;
        size_t firstVertex;
    };
    std::vector<Vertex> vertices;
    std::vector<RunStart> starts;
    std::vector<Run> runs;
};

}  // namespace Engine
