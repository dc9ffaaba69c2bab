/*
 * Builds two gallery pages, one of walls with many kinds of corner and one of liquids with a
 * moving surface. Each wall or liquid is a node with a SpriteShape whose outline is filled point
 * by point. A wall is finished once it is built, while a liquid also gets a component that lays
 * out the basin and then shifts its surface points in each update.
 */
#include "Gallery.h"
#include "engine/render/SpriteShape.h"

using namespace Engine;

namespace {

// Walls give the outline that things touch; the drawn one lies within by the strip's height.
SpriteShape& AddWall(Node& root, Vector2 place, std::initializer_list<Vector2> points) {
    Node& node = Node::Create("wall", &root);
    node.SetPosition(place);
    SpriteShape& shape = node.Add<SpriteShape>();
    shape.SetProfile(*Assets::Load<ShapeProfile>("shapes/meadow"));
    shape.SetSharedMaterial(Assets::Load<Material>("materials/earth"));
    const std::vector<Vector2> outer(points);
    for (size_t i = 0; i < outer.size(); ++i) {
        const Vector2 before = (outer[i] - outer[(i + outer.size() - 1) % outer.size()]).Normalized();
        const Vector2 after = (outer[(i + 1) % outer.size()] - outer[i]).Normalized();
        // Turning a direction (x, y) into (y, -x) points to its right, which is the inside only
        // while the points run clockwise, so every list of points must keep that order.
        const Vector2 inward = Vector2(before.y, -before.x) + Vector2(after.y, -after.x);
        // The divisor keeps the drawn edges 1.4 inside whatever the corner's angle. On a straight
        // run the two normals add up to length 2 and the factor is 0.7. Where the wall goes up and
        // then right, the sum is (1, -1), the factor 1.4, and the point moves by (1.4, -1.4).
        shape.Outline().Insert(i, outer[i] + inward * (1.4f / (1 + Dot(before, after))));
    }
    return shape;
}

void ShowWalls(Node& root) {
    AddWall(root, {-66, -112}, {{-20, -10}, {-20, 50}, {51, 50}, {51, 36}, {80, 36}, {80, 64}, {150, 64}, {150, -10}});
    AddWall(root, {-37, -10}, {{0, 0}, {0, 11}, {45, 11}, {45, 0}});
    AddWall(root, {-48, 28},
            {{0, 0}, {14, 20}, {34, 20}, {52, 30}, {70, 30}, {92, 12}, {92, 0}, {60, 0}, {52, 8}, {36, 8}, {30, 0}});
    AddWall(root, {-40, 74}, {{0, 4}, {0, 22}, {24, 22}, {24, 16}, {12, 16}, {12, 10}, {24, 10}, {24, 4}});
    AddWall(root, {8, 76}, {{0, 10}, {12, 24}, {36, 10}, {20, 0}});
}

// A basin whose surface moves in every frame.
class Waves final : public Component {
public:
    static constexpr int Count = 12;
    static constexpr Vector2 Half{50, 22};

    void OnCreated() override {
        Spline& outline = Get<SpriteShape>()->Outline();
        outline.Insert(0, -Half);
        for (int i = 0; i <= Count; ++i) {
            SplinePoint point{{-Half.x + Half.x * 2 * static_cast<float>(i) / Count, Half.y}};
            if (i > 0 && i < Count) point.mode = TangentMode::Continuous;
            point.leftTangent = {-3.5f, 0};
            point.rightTangent = {3.5f, 0};
            outline.Insert(outline.Count(), point);
        }
        outline.Insert(outline.Count(), {Half.x, -Half.y});
    }
    void OnUpdate() override {
        Spline& outline = Get<SpriteShape>()->Outline();
        const float time = static_cast<float>(Clock::Time());
        // Point 0 is the lower left corner and the surface begins at 1, so 2 to 12 are its inner
        // points. The ends at 1 and 13 stay still, and the basin's sides with them.
        for (size_t i = 2; i <= Count; ++i) {
            const float x = outline.At(i).position.x;
            // The two waves run in opposite directions. Together they move a point by at most 3,
            // so the surface stays between 19 and 25.
            outline.SetPosition(i,
                                {x, Half.y + 2 * std::sin(time * 4 + x * 0.12f) + std::sin(time * 6.5f - x * 0.31f)});
        }
    }
};

void AddLiquid(Node& root, Vector2 place, std::string_view profile, Color color) {
    Node& node = Node::Create("liquid", &root);
    node.SetPosition(place);
    SpriteShape& shape = node.Add<SpriteShape>();
    shape.SetProfile(*Assets::Load<ShapeProfile>(profile));
    shape.OwnMaterial().SetColor("_Color", color);
    // Waves::OnCreated fetches the SpriteShape of its node, so the shape has to be added before
    // it.
    node.Add<Waves>();
}

void ShowLiquids(Node& root) {
    AddLiquid(root, {0, 50}, "shapes/acid", Color::Hex(0x7fe04a));
    AddLiquid(root, {0, -20}, "shapes/lava", Color::Hex(0xff7a2a));
}

const GalleryPage liquids("liquids", "Liquids with a moving surface", ShowLiquids);
const GalleryPage walls("walls", "Walls: filling, contour strip, inner and outer corners", ShowWalls);

}  // namespace
