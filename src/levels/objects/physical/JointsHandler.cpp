/*
 * Pins a body to the world and later gives it back its former constraints and type. Initialize
 * records these and then makes one hinge, or freezes the body if there are several points;
 * Deinitialize removes joints and markers and restores the record. The two calls have to
 * alternate, since a second Initialize would record the held state as the default.
 */
#include "levels/objects/physical/JointsHandler.h"

#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "game/content/ContentStorage.h"

namespace Trazzle {

using Engine::Vector3;

void JointsHandler::SetupJointPoints(Points value) {
    jointsPoints = std::move(value);
    // Only drops the references: joints and markers not yet removed by Deinitialize would stay in
    // the level.
    jointsInfo.clear();
}

void JointsHandler::Initialize() {
    if (!mainRigidbody) return;
    defaultConstraints2D = mainRigidbody->Constraints();
    defaultRigidbodyType2D = mainRigidbody->Type();
    isInitialized = true;
    if (jointsPoints.empty()) return;
    if (jointsPoints.size() == 1) {
        mainRigidbody->SetConstraints(Engine::BodyConstraints::None);
        CreateHingeJoint(jointsPoints.front());
    } else {
        CreateFakeJoints();
        // Stopped first, so that no earlier motion is left in the body once it is held.
        mainRigidbody->SetVelocity({});
        mainRigidbody->SetAngularVelocity(0);
        mainRigidbody->SetType(Engine::BodyType::Kinematic);
        mainRigidbody->SetConstraints(Engine::BodyConstraints::FreezeAll);
    }
}

// Harmless without an initialization, and a second time.
void JointsHandler::Deinitialize() {
    for (const JointInfo& info : std::exchange(jointsInfo, {})) {
        if (info.Joint) {
            info.Joint->SetEnabled(false);
            info.Joint->Destroy();
        }
        if (info.Marker) {
            info.Marker->SetActive(false);
            info.Marker->Destroy();
        }
    }
    // The flag keeps a second call from overwriting constraints and type that were set since.
    if (!mainRigidbody || !std::exchange(isInitialized, false)) return;
    mainRigidbody->SetConstraints(defaultConstraints2D);
    mainRigidbody->SetType(defaultRigidbodyType2D);
}

Vector3 JointsHandler::TransformPoint(Vector3 point) const {
    const Engine::Node& node = mainRigidbody->Owner();
    // For an object turned by 90 degrees, unscaled, the point (1, 0) becomes (0, -1) in its own
    // axes.
    return node.ToLocal(node.Position() + point);
}

// The world holds it where the point is now.
void JointsHandler::CreateHingeJoint(Vector3 point) {
    const Vector3 local = TransformPoint(point);
    auto& joint = mainRigidbody->Owner().Add<Engine::HingeJoint>();
    joint.SetAnchor(local.XY());
    joint.SetCollidesConnected(true);
    jointsInfo.push_back({&joint, CreateMarker(local)});
}

void JointsHandler::CreateFakeJoints() {
    for (Vector3 point : jointsPoints) jointsInfo.push_back({nullptr, CreateMarker(TransformPoint(point).XY())});
}

Engine::Node* JointsHandler::CreateMarker(Vector3 localPoint) const {
    const Engine::Node* blueprint = Content::Storage().BlueprintByType(CustomBlueprintType::JointMarker);
    Engine::Node* marker = Content::Management().CreateObject(blueprint);
    if (!marker) return nullptr;
    marker->SetParent(&mainRigidbody->Owner());
    // Set after the parent, as it counts from it.
    marker->SetLocalPosition(localPoint);
    marker->SetLocalScale({1, 1, 1});
    return marker;
}

}  // namespace Trazzle
