#pragma once

#include <span>
#include <vector>

#include "engine/render/ShapeProfile.h"
#include "engine/render/Spline.h"

namespace Engine {

// Lays the sprites of a profile along an outline, whose outside is to the left of its direction.
//
// Whole sprites fit between two corners, and bend with the outline. In a sharp corner two strips of one kind meet on
// the diagonal; of two kinds each runs on to the outer border of the other, and in an inner corner the upper one runs
// on to the inner border of the lower one, which ends there.
class ShapeStrip {
public:
    struct Corner {
        Vector2 position;
        Vector2 uv;
    };
    // All that is drawn with one entry of the profile's edges.
    struct Part {
        const Sprite* sprite = nullptr;
        std::vector<Corner> corners;
        std::vector<uint16_t> indices;
    };

    void Build(std::span<const Spline::Sample> outline, bool isOpen, const ShapeProfile& profile);
    // The uppermost first.
    const std::vector<Part>& Parts() const { return parts; }

private:
    static constexpr size_t NoPart = SIZE_MAX;

    // What remains at the end of a strip: the side of a line to which "keep" points.
    struct Cut {
        Vector2 place;
        Vector2 keep;
        float reach = 0;  // how far the strip runs on before it is cut
    };
    struct Edge {
        Vector2 from, to;
        Vector2 along, out;
        Vector2 fromAcross, toAcross;  // the way from the outline to a strip's outer border, for a thickness of 1
        float length;
        float fromHeight, toHeight;
        size_t part;
        bool isCornerAtStart;
        bool bendsOn = false;  // the strip goes on with the next edge
        Cut start, end;
    };

    void TakeEdges(std::span<const Spline::Sample> outline, bool isOpen, const ShapeProfile& profile);
    void Join(Edge& before, Edge& after) const;
    // How the strip of an edge ends where the other one leaves.
    Cut CutBetween(const Edge& own, Vector2 ownWay, const Edge& other, Vector2 otherWay, Vector2 place,
                   bool isOuter) const;
    // How far the edge's strip reaches from the outline: up to the outside, down to the inside.
    struct Reach {
        float up, down;
    };
    Reach ReachOf(const Edge& edge, float height) const;
    void LayRun(size_t first, size_t count);
    // From one place along the edge to another, in units from its start, with as many sprites.
    void LayPiece(const Edge& edge, float from, float to, float spriteFrom, float spriteTo);

    std::vector<Spline::Sample> samples;
    std::vector<Edge> edges;
    std::vector<Part> parts;
};

}  // namespace Engine
