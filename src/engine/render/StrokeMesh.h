#pragma once

#include <span>
#include <vector>

#include "engine/render/DrawList.h"

namespace Engine {

// Turns points into the triangles of an even stroke with round joins and ends.
//
// Every vertex knows how far it lies from the middle line, in half widths, and stands that much farther away. Drawn
// solid, the nearest part of the stroke wins at each pixel: there are no seams at sharp turns, and where the stroke
// overlaps itself translucent colours do not add up.
class StrokeMesh {
public:
    struct Point {
        Vector2 position;
        float halfWidth;
        uint32_t color;
        float u;  // the place along the texture
    };
    struct Style {
        int cornerSteps;  // into which half a turn is rounded; 0 cuts corners off
        bool isRoundAtStart;
        bool isRoundAtEnd;
        float pixel;  // the size of one in the world: the edge is softened over it
        float depth;  // the z of the middle line
    };

    // Empty without two different points.
    void Build(std::span<const Point> points, const Style& style);
    std::span<const Vertex> Vertices() const { return vertices; }
    std::span<const uint16_t> Indices() const { return indices; }

private:
    // The vertices across the stroke.
    struct Section {
        uint16_t left, middle, right;
    };

    void TakePoints(std::span<const Point> points);
    Section AddSection(const Point& point, Vector2 left);
    uint16_t AddVertex(const Point& point, Vector2 outward, float v);
    void Connect(const Section& a, const Section& b);
    // Fills the sector that begins at the edge "from" and turns on by so many degrees to the edge "to".
    void AddSector(const Point& point, uint16_t middle, uint16_t from, uint16_t to, float degrees, int steps);

    Style style{};
    float along = 0;  // how far the stroke has come, in half widths
    std::vector<Point> kept;
    std::vector<Vertex> vertices;
    std::vector<uint16_t> indices;
};

}  // namespace Engine
