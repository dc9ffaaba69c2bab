/*
 * Turns a skeleton's current pose into physics bodies and then feeds their movement back into its
 * bones. Apply runs a Maker once, which walks the bones parents first, gives a node with colliders
 * and a mass to each bone that has a box, and hinges it to a body made earlier. From then on
 * CarryBones copies the node places into the pose with Skeleton::Drive, at once and again in the
 * Animate phase while enabled. The list of bodies is the only state: while it holds entries the
 * ragdoll is active, and Remove empties it and frees the bones.
 */
#include "engine/animation/skeleton/Ragdoll.h"

#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {

static const ComponentClass<Ragdoll> entry("Ragdoll");

namespace {

// Sums the cross products of neighbouring corners, the modulo closing the outline from last to
// first. A unit square gives 0 + 1 + 1 + 0 = 2, halved to 1. The absolute value makes the winding
// irrelevant, and an empty outline gives 0.
float AreaOf(const std::vector<Vector2>& outline) {
    float twice = 0;
    for (size_t i = 0; i < outline.size(); ++i) twice += Cross(outline[i], outline[(i + 1) % outline.size()]);
    return std::abs(twice) / 2;
}

}  // namespace

// The work of one Apply.
struct Ragdoll::Maker {
    Ragdoll& ragdoll;
    SkeletonAnimation& target;
    Skeleton& pose = *target.Pose();
    float rootArea = 0;
    std::vector<Collider*> colliders;

    void MakeBodies() {
        const std::shared_ptr<const SkeletonSkin> skin = pose.Skin();
        if (!skin) return;
        for (Bone& bone : pose.Bones()) {
            std::vector<const std::vector<Vector2>*> boxes;
            for (const auto& [slot, name, attachment] : skin->Entries()) {
                // Owner refers to an element of the pose's own bone list, so comparing addresses
                // is enough to tell whether the box hangs on this bone.
                if (!attachment->box.empty() && &pose.Slots()[static_cast<size_t>(slot)].Owner() == &bone)
                    boxes.push_back(&attachment->box);
            }
            if (!boxes.empty()) MakeBody(bone, boxes);
        }
        // Pairs each collider with those before it, so that every pair is met once: three
        // colliders give three pairs. It has to wait until all the bodies are made.
        for (size_t i = 0; i < colliders.size(); ++i) {
            for (size_t j = 0; j < i; ++j) Physics::IgnorePair(*colliders[i], *colliders[j]);
        }
    }

    void MakeBody(Bone& bone, const std::vector<const std::vector<Vector2>*>& boxes) {
        Node& node = Node::Create(bone.Name(), &target.Owner());
        node.SetLayer(target.Owner().Layer());
        // The node lies directly below that of the skeleton, so a place in the skeleton's space
        // serves as a local one. Bodies are siblings, never nested like the bones.
        node.SetLocalPosition(bone.PlacePosition());
        node.SetLocalEuler({0, 0, bone.PlaceRotation()});
        float area = 0;
        for (const std::vector<Vector2>* box : boxes) {
            auto& collider = node.Add<PolygonCollider>();
            collider.SetPoints(*box);
            colliders.push_back(&collider);
            area += AreaOf(*box);
        }
        // The first body becomes the measure for the rest. With a root area of 200 and a root mass
        // of 1, an area of 50 weighs 0.25, while one of 10 is held at 0.1 instead of 0.05.
        if (rootArea == 0) rootArea = area;
        auto& body = node.Add<Rigidbody>();
        body.SetMass(ragdoll.rootMass * Clamp(area / rootArea, 0.1f, 2));
        body.SetGravityScale(ragdoll.gravityScale);
        // Must come before the push below: the list is still empty for the first body, which
        // therefore gets no hinge and stays free.
        if (ragdoll.IsActive()) Tie(bone, node);
        ragdoll.bodies.push_back(&body);
    }

    void Tie(const Bone& bone, Node& node) {
        // How far the bone has turned from its setup pose, against the one that will hold it.
        float turned = 0;
        Rigidbody* holder = nullptr;
        // Adds up the turns of this bone and of those without a body on the way up, stopping below
        // the holder, whose own turn does not count. Parents stand before their children in the
        // bone list, so a body above is already there to be found.
        for (const Bone* above = &bone; above && !holder; above = above->Parent()) {
            turned += above->Rotation() - above->SetupRotation();
            if (above->Parent()) holder = ragdoll.BodyOf(above->Parent()->Name());
        }
        if (!holder) {
            holder = ragdoll.RootBody();
            turned -= DeltaAngle(0, pose.FindBone(holder->Owner().Name())->PlaceRotation());
        }
        turned = DeltaAngle(0, turned);
        // The limits count from the pose held now, so the turn already made is taken off. With a
        // limit of 60 and a turn of 20 they are -80 and 40. A turn of 90 gives -150 and 0, not
        // -30: keeping 0 inside spares the joint a jerk at the start.
        float lower = std::min(-ragdoll.rotationLimit - turned, 0.0f);
        float upper = std::max(ragdoll.rotationLimit - turned, 0.0f);
        // A mirrored skeleton turns the other way in the world, so the limits swap and change
        // sign: -80 and 40 become -40 and 80. The pair holds both new values before either is
        // assigned.
        if (target.Space().Determinant2D() < 0) std::tie(lower, upper) = std::pair(-upper, -lower);
        auto& hinge = node.Add<HingeJoint>();
        hinge.SetConnectedBody(holder);
        hinge.SetLimits(lower, upper);
    }
};

SkeletonAnimation* Ragdoll::Target() const { return skeleton ? skeleton.Get() : Get<SkeletonAnimation>(); }

void Ragdoll::Apply() {
    SkeletonAnimation* target = Target();
    if (IsActive() || !target || !target->IsValid()) return;
    Maker{*this, *target}.MakeBodies();
    // Hands the bones over right away instead of in the next Animate phase. If no body was made,
    // this does nothing.
    CarryBones({});
}

void Ragdoll::Remove() {
    // The exchange empties the list first, so the ragdoll already counts as inactive while its
    // nodes are taken down. A body may have gone before by other means, hence the test.
    for (const Ref<Rigidbody>& body : std::exchange(bodies, {})) {
        if (!body) continue;
        body->Owner().SetActive(false);
        body->Owner().Destroy();
    }
    // Frees every bone of the pose, whoever drives it, and also when there were no bodies.
    if (SkeletonAnimation* target = Target(); target && target->IsValid()) target->Pose()->StopDriving();
}

Rigidbody* Ragdoll::BodyOf(std::string_view bone) const {
    for (const Ref<Rigidbody>& body : bodies) {
        if (body && body->Owner().Name() == bone) return body.Get();
    }
    return nullptr;
}

Vector3 Ragdoll::Position() const { return (RootBody() ? RootBody()->Owner() : Owner()).Position(); }

void Ragdoll::SetPosition(Vector3 value) {
    // Measured once, before anything moves, since the root body is among those moved. With the
    // root at (2, 0) and a value of (5, 1), each body shifts by (3, 1) and their arrangement
    // stays. Without bodies nothing moves.
    const Vector3 way = value - Position();
    for (const Ref<Rigidbody>& body : bodies) {
        if (body) body->Owner().SetPosition(body->Owner().Position() + way);
    }
}

void Ragdoll::CarryBones(const Matrix& press) {
    SkeletonAnimation* target = Target();
    if (!IsActive() || !target || !target->IsValid()) return;
    Skeleton& pose = *target->Pose();
    // Read from right to left: a node's world place is pressed in the world and then brought into
    // the skeleton's space. The nodes themselves are not touched.
    const Matrix intoSkeleton = target->Space().Inverse() * press;
    for (const Ref<Rigidbody>& body : bodies) {
        if (!body) continue;
        const Node& node = body->Owner();
        Bone* bone = pose.FindBone(node.Name());
        if (!bone) continue;
        BonePlace place = BonePlace::From(intoSkeleton * node.World());
        // Axes of zero length shrink the bone to a point, and with it the bones below that have no
        // body, as they are placed through it.
        if (!node.IsActiveSelf()) place.right = place.up = {};
        pose.Drive(*bone, place);
    }
}

void Ragdoll::Fields(FieldVisitor& visit) { FIELDS(skeleton, rootMass, rotationLimit, gravityScale); }

void Ragdoll::OnEnabled() { FrameLoop::At(Phase::Animate).Add(this, &Ragdoll::Animate); }
// While disabled the bodies stay, and the bones keep the place they were last driven to.
void Ragdoll::OnDisabled() { FrameLoop::At(Phase::Animate).Remove(this, &Ragdoll::Animate); }

}  // namespace Engine
