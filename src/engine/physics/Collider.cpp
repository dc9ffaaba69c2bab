#include "engine/physics/Collider.h"

#include "engine/physics/Simulation.h"

namespace Engine {

static const ComponentClass<BoxCollider> box("BoxCollider");
static const ComponentClass<CircleCollider> circle("CircleCollider");
static const ComponentClass<PolygonCollider> polygon("PolygonCollider");
static const ComponentClass<EdgeCollider> edge("EdgeCollider");

Collider::Collider() = default;
Collider::~Collider() = default;

void Collider::OnEnabled() { physical = std::make_unique<PhysicalShape>(*this); }

void Collider::OnDisabled() { Simulation::Get().Remove(std::move(physical)); }

// Ragdolls leave many ignored pairs behind.
void Collider::OnDestroyed() {
    std::erase_if(Simulation::Get().ignoredPairs,
                  [id = InstanceId()](const auto& pair) { return pair.first == id || pair.second == id; });
}

void Collider::Reshape() {
    if (physical) physical->isStale = true;
}

void Collider::SetTrigger(bool value) {
    if (value == isTrigger) return;
    isTrigger = value;
    if (!physical) return;
    physical->isStale = true;
    physical->Leave();
    Simulation::Get().pairs.DropAbsent();
}

void Collider::SetOffset(Vector2 value) {
    offset = value;
    Reshape();
}

void Collider::SetMaterial(std::optional<PhysicsMaterial> value) {
    material = value;
    Reshape();
}

Rigidbody* Collider::Body() const {
    const PhysicalBody* body = Simulation::Get().BodyAbove(Owner());
    return body ? &body->owner : nullptr;
}

Rect Collider::Bounds() const {
    std::vector<Vector2> corners;
    Outline(corners);
    const Matrix& world = Owner().World();
    Engine::Bounds bounds;
    for (const Vector2 corner : corners) bounds.Include(world.Point(corner + offset));
    if (bounds.IsEmpty()) bounds.Include(world.origin.XY());
    bounds = bounds.Grown(RadiusAround() * std::max(world.right.XY().Length(), world.up.XY().Length()));
    return Rect::FromMinMax(bounds.min, bounds.max);
}

void Collider::Fields(FieldVisitor& visit) {
    visit("trigger", isTrigger);
    FIELDS(offset, material);
    if (visit.IsReading()) Reshape();
}

void BoxCollider::Outline(std::vector<Vector2>& corners) const {
    const Vector2 half = size / 2;
    corners = {{-half.x, -half.y}, {half.x, -half.y}, {half.x, half.y}, {-half.x, half.y}};
}

void BoxCollider::SetSize(Vector2 value) {
    if (value == size) return;
    size = value;
    Reshape();
}

void BoxCollider::Fields(FieldVisitor& visit) {
    Collider::Fields(visit);
    FIELDS(size);
}

void CircleCollider::Outline(std::vector<Vector2>& corners) const { corners.assign(1, {}); }

void CircleCollider::SetRadius(float value) {
    if (value == radius) return;
    radius = value;
    Reshape();
}

void CircleCollider::Fields(FieldVisitor& visit) {
    Collider::Fields(visit);
    FIELDS(radius);
}

void CornerCollider::SetPoints(std::vector<Vector2> value) {
    points = std::move(value);
    Reshape();
}

void CornerCollider::Fields(FieldVisitor& visit) {
    Collider::Fields(visit);
    FIELDS(points);
}

}  // namespace Engine
