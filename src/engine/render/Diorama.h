#pragma once

#include <limits>

#include "engine/render/Camera.h"
#include "engine/render/FlatShape.h"
#include "engine/render/Renderer.h"
#include "engine/render/Solid.h"

namespace Engine {

// A small scene in space: shows all solids below its node as any camera sees them, in flat tones inside dark outlines,
// the nearer ones over those behind. They may touch, but not stick in one another.
//
// Their shadows lie on the ground, which is what stands no higher than the node itself. Pictures and figures of the
// same sorting order stand among the solids, each as far away as its node.
class Diorama final : public Renderer {
public:
    // The first one on the ray; nothing when it meets none.
    Solid* SolidAt(const Ray& ray) const;

    Rect Bounds() const override;
    void Draw(DrawList& list) override;
    void Fields(FieldVisitor& visit) override;

private:
    struct Plane {
        Vector3 normal;  // of length 1, outwards
        float distance;
    };
    // A solid in the world, and in the picture.
    struct Body {
        Ref<Solid> solid;
        Vector3 center;
        float radius = 0;  // of a ball
        std::vector<Vector3> points;
        std::vector<Plane> planes;  // one for each face
        Rect area;
        float depth = 0;
        bool isGround = false;
        float keyDepth = std::numeric_limits<float>::max();  // the ground lies behind everything
        FlatShape drawn;
    };
    class Eye;
    class Brush;

    static void Place(Body& body, const Solid& solid);
    void Gather(const Eye& eye);
    void Sort(const Eye& eye);
    static bool IsBehind(const Body& a, const Body& b, const Eye& eye);
    void DrawShadows(DrawList& list, const Eye& eye);
    SortKey GroundKey() const { return {SortingLayer(), SortingOrder(), std::numeric_limits<float>::max()}; }

    Color ink = Color::Hex(0x20233d);
    Color shadow = Color::Hex(0x20233d, 0.22f);
    Vector2 shadowWay{0.55f, 0.25f};  // over the ground, for each unit of height

    std::vector<Body> bodies;
    std::vector<size_t> order;  // from the farthest on
};

}  // namespace Engine
