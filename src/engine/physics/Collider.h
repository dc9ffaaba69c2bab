#pragma once

#include <optional>
#include <span>
#include <vector>

#include "engine/physics/PhysicsMaterial.h"
#include "engine/scene/Component.h"

namespace Engine {

class Rigidbody;
struct PhysicalShape;

// A shape that others touch. It belongs to the nearest body on its node or above; without one it is a wall.
// A trigger stops nothing and only reports, also against walls and other triggers.
class Collider : public Component {
public:
    ~Collider() override;

    bool IsTrigger() const { return isTrigger; }
    void SetTrigger(bool value);
    Vector2 Offset() const { return offset; }
    void SetOffset(Vector2 value);
    // Nothing: that of the body.
    const std::optional<PhysicsMaterial>& Material() const { return material; }
    void SetMaterial(std::optional<PhysicsMaterial> value);

    // Nothing for a wall.
    Rigidbody* Body() const;
    // The upright rectangle in the world around its present shape.
    Rect Bounds() const;

    // Overrides call this first.
    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;

protected:
    Collider();
    // The shape in the space of the node: its corners without the offset, and a radius around them.
    virtual void Outline(std::vector<Vector2>& corners) const = 0;
    virtual float RadiusAround() const { return 0; }
    // A line has no inside.
    virtual bool IsLine() const { return false; }
    // Takes a changed shape over before the next step or cast.
    void Reshape();

private:
    friend struct PhysicalShape;

    bool isTrigger = false;
    Vector2 offset;
    std::optional<PhysicsMaterial> material;
    std::unique_ptr<PhysicalShape> physical;  // while running
};

class BoxCollider final : public Collider {
public:
    Vector2 Size() const { return size; }
    void SetSize(Vector2 value);
    void Fields(FieldVisitor& visit) override;

private:
    void Outline(std::vector<Vector2>& corners) const override;
    Vector2 size{1, 1};
};

class CircleCollider final : public Collider {
public:
    void SetRadius(float value);
    void Fields(FieldVisitor& visit) override;

private:
    void Outline(std::vector<Vector2>& corners) const override;
    float RadiusAround() const override { return radius; }
    float radius = 0.5f;
};

// A shape that is told by its corners.
class CornerCollider : public Collider {
public:
    std::span<const Vector2> Points() const { return points; }
    void SetPoints(std::vector<Vector2> value);
    void Fields(FieldVisitor& visit) override;

protected:
    explicit CornerCollider(std::vector<Vector2> points) : points(std::move(points)) {}

private:
    void Outline(std::vector<Vector2>& corners) const override { corners = points; }
    std::vector<Vector2> points;
};

// A filled outline; it may be concave and run either way.
class PolygonCollider final : public CornerCollider {
public:
    PolygonCollider() : CornerCollider({{-0.5f, -0.5f}, {0.5f, -0.5f}, {0.5f, 0.5f}, {-0.5f, 0.5f}}) {}
};

// A line that stops things from both sides, closed when it ends where it begins. Things slide over its inner points
// without catching.
class EdgeCollider final : public CornerCollider {
public:
    EdgeCollider() : CornerCollider({{-0.5f, 0}, {0.5f, 0}}) {}

private:
    bool IsLine() const override { return true; }
};

}  // namespace Engine
