/*
 * A page of moving bodies in an open bowl: a pyramid and a tower of crates, a lift, a seesaw and a
 * load on a rope. Helpers build the crates, planks and rope, and small components move the lift
 * and redraw the rope. Crates report their contacts to one counter, which writes the number into
 * the title. That counter has to exist before the first crate, since a crate looks it up once,
 * when it is made.
 */
#include "Gallery.h"
#include "engine/physics/Contact.h"
#include "engine/physics/Joint.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/text/TextRenderer.h"

using namespace Engine;

namespace {

constexpr Color ink = Color::Hex(0x20233d);
constexpr Color wood = Color::Hex(0xe0a766);
constexpr float gravity = 10;

Rigidbody& AddBody(Node& node, float mass) {
    auto& body = node.Add<Rigidbody>();
    body.SetGravityScale(gravity);
    body.SetMass(mass);
    return body;
}

// Shows how many pairs touch, told by the crates.
struct TouchCounter : Component {
    int touching = 0;
    // Differs from the count at the start, so that the first late update already writes "0
    // contacts". Afterwards the text is set only in frames where the number has changed.
    int shown = -1;
    void OnLateUpdate() override {
        if (shown == touching) return;
        shown = touching;
        Get<TextRenderer>()->SetText(Format("{0} contacts", touching));
    }
};

struct TouchTeller : Component, IContactListener {
    Ref<TouchCounter> counter;
    // Of two crates only the older one counts.
    void Count(const Collision& collision, int change) const {
        // When two crates touch, both are told, so one report has to be dropped: of the ids 5 and
        // 9 only crate 5 counts. Walls, planks and rope segments have no teller, so there the
        // crate counts by itself. Enter and exit use the same test, which keeps the sum even.
        const bool isTwice = collision.other.Get<TouchTeller>() != nullptr;
        if (!isTwice || collision.own.InstanceId() < collision.other.InstanceId()) counter->touching += change;
    }
    void OnCollisionEnter(const Collision& collision) override { Count(collision, 1); }
    void OnCollisionExit(const Collision& collision) override { Count(collision, -1); }
};

Node& Crate(Node& root, Vector2 place, float size, const char* picture = "art/props/crate_wood") {
    Node& crate = Node::Create("crate", &root);
    crate.SetPosition(place);
    if (Sprite* sprite = Assets::Load<Sprite>(picture)) {
        const Rect area = sprite->Bounds();
        // Scales the node until the picture is as wide as size. The collider is therefore given in
        // the picture's own units, as the node's scale applies to it too. Without a picture the
        // crate is a body with neither shape nor look.
        crate.SetLocalScale(Vector3(1, 1, 1) * (size / area.width));
        crate.Add<SpriteRenderer>().SetPicture(sprite);
        auto& collider = crate.Add<BoxCollider>();
        collider.SetSize(area.Size());
        collider.SetOffset(area.Center());
    }
    // The mass is the width itself, so a crate of 9 weighs 9 and not its area.
    AddBody(crate, size);
    crate.Add<TouchTeller>().counter = root.GetBelow<TouchCounter>();
    return crate;
}

LineRenderer& AddLine(Node& node, std::vector<Vector3> points, Color color, float width) {
    auto& line = Node::Create("line", &node).Add<LineRenderer>();
    // The points are relative to the node, so the line moves and turns along with it.
    line.SetInWorld(false);
    line.SetPoints(points);
    line.SetColors(Gradient(color));
    line.SetWidth(width);
    return line;
}

// Adds a shape and a look but no body. The caller chooses that: kinematic for the lift, dynamic
// for the seesaw.
Node& Plank(Node& root, Vector2 place, float length) {
    constexpr float height = 3;
    Node& plank = Node::Create("plank", &root);
    plank.SetPosition(place);
    plank.Add<BoxCollider>().SetSize({length, height});
    // The lines end half a thickness before the collider does: at 18.5 for a length of 40, whose
    // collider reaches 20. The wood is 1.6 wide over ink of 3, which leaves an outline of 0.7 on
    // either side.
    const float end = (length - height) / 2;
    AddLine(plank, {{-end, 0}, {end, 0}}, ink, height);
    AddLine(plank, {{-end, 0}, {end, 0}}, wood, height - 1.4f).SetSortingOrder(1);
    return plank;
}

// Rides to and fro with what stands on it.
struct Lift : Component {
    double time = 0;
    Vector2 middle;
    // The plank must be in its place before this component is added, as the ride swings around the
    // position found here.
    void OnCreated() override { middle = Owner().Position().XY(); }
    void OnFixedUpdate() override {
        time += Clock::FixedStep();
        // Moves the body in the fixed step instead of setting the node's position, so the motion
        // is part of the physics. A ride to and fro takes about 6.3 seconds and reaches 16 to
        // either side.
        Get<Rigidbody>()->MovePosition(middle + Vector2(static_cast<float>(16 * std::sin(time)), 0));
    }
};

struct RopeLine : Component {
    std::vector<Ref<Node>> nodes;
    std::vector<Vector3> points;
    // Runs in the late update, so the line follows where the segments are in this frame. The
    // points are world positions, and the vector is kept as a field to reuse its memory.
    void OnLateUpdate() override {
        points.clear();
        for (const auto& node : nodes) points.push_back(node->Position());
        Get<LineRenderer>()->SetPoints(points);
    }
};

// A chain of small bodies from a hook to a load.
void Rope(Node& root, Vector2 hook, Vector2 step, int count) {
    Node& top = Node::Create("hook", &root);
    top.SetPosition(hook);
    auto& line = top.Add<LineRenderer>();
    line.SetColors(Gradient(ink));
    line.SetWidth(1);
    auto& rope = top.Add<RopeLine>();
    Rigidbody* above = &top.Add<Rigidbody>();
    above->SetType(BodyType::Kinematic);
    rope.nodes.push_back(&top);
    // Each segment hangs on the one before it, and the first sits right at the hook, as its step
    // is multiplied by 0. With a count of 0 the load would hang on the hook itself.
    for (int i = 0; i < count; ++i) {
        Node& segment = Node::Create("segment", &root);
        segment.SetPosition(hook + step * static_cast<float>(i));
        segment.Add<CircleCollider>().SetRadius(0.4f);
        Rigidbody& body = AddBody(segment, 1);
        segment.Add<HingeJoint>().SetConnectedBody(above);
        above = &body;
        rope.nodes.push_back(&segment);
    }
    constexpr float size = 10;
    Node& load = Crate(root, above->Position() - Vector2(0, size / 2), size, "art/props/crate_metal");
    auto& joint = load.Add<HingeJoint>();
    joint.SetConnectedBody(above);
    // The load's hinge sits at the last segment, which is at the middle of the load's upper edge.
    // The load is scaled, so the point has to be turned into its local units.
    joint.SetAnchor(load.ToLocal(above->Position()).XY());
}

void ShowPhysics(Node& root) {
    Node& title = Node::Create("title", &root);
    title.SetLocalPosition({0, 92});
    title.Add<TextRenderer>();
    title.Add<TouchCounter>();

    const std::vector<Vector2> bowl{{-56, 60}, {-56, -90}, {56, -90}, {56, 60}};
    Node& wall = Node::Create("wall", &root);
    wall.Add<EdgeCollider>().SetPoints(bowl);
    AddLine(wall, std::vector<Vector3>(bowl.begin(), bowl.end()), ink, 1.4f);

    constexpr float size = 7;
    // Height of the middle of a crate that stands on the ground: -90 + 3.5 = -86.5.
    constexpr float floor = -90 + size / 2;
    for (int row = 0; row < 7; ++row) {
        // Each row has one crate less and starts half a crate further in, which makes 28 in all.
        // The gap of 0.2 keeps neighbours in a row from touching at the start.
        for (int i = 0; i < 7 - row; ++i)
            Crate(root, {-50 + (i + row * 0.5f) * (size + 0.2f), floor + row * size}, size);
    }
    for (int i = 0; i < 12; ++i) Crate(root, {47, floor + i * size}, size);

    Node& lift = Plank(root, {14, 60}, 40);
    lift.Add<Rigidbody>().SetType(BodyType::Kinematic);
    lift.Add<Lift>();
    // The top of the lift is at 61.5, so a crate with its middle at 65.2 starts 0.2 above it and
    // settles.
    for (const float x : {4.0f, 14.0f, 24.0f}) Crate(root, {x, 65.2f}, size);

    Node& seesaw = Plank(root, {14, -20}, 44);
    AddBody(seesaw, 20).SetAngularDrag(1);
    seesaw.Add<HingeJoint>().SetLimits(-12, 12);
    Crate(root, {-2, -15}, size);
    // The other crate already rests on the left arm, while this heavier one drops onto the right
    // arm and tips the seesaw, which the hinge stops at 12 degrees.
    Crate(root, {28, 10}, size + 2);

    Rope(root, {-40, 60}, {0.9f, -1.5f}, 20);
}

const GalleryPage physics("physics", "Piles, a rope, a hinge and a lift", ShowPhysics, 6);

}  // namespace
