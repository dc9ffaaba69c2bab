#pragma once

#include <vector>

#include "engine/physics/Joint.h"
#include "game/ManagerInterfaces.h"

namespace Trazzle {

// Holds a physical object to the world: at one point it swings, at two or more it stands still. A bolt shows each.
class JointsHandler final : public Engine::Tracked, public IInitializable, public IDeinitializable {
public:
    using Points = std::vector<Engine::Vector3>;  // from the object's position, in the directions of the world

    JointsHandler(Points jointsPoints, Engine::Rigidbody* mainRigidbody)
        : jointsPoints(std::move(jointsPoints)), mainRigidbody(mainRigidbody) {}

    // Counts from the next initialization; whoever changes them deinitializes first.
    void SetupJointPoints(Points value);
    void Initialize() override;
    void Deinitialize() override;

private:
    struct JointInfo {
        Engine::Ref<Engine::Joint> Joint;  // missing where the object is only marked
        Engine::Ref<Engine::Node> Marker;
    };

    void CreateHingeJoint(Engine::Vector3 point);
    void CreateFakeJoints();
    Engine::Vector3 TransformPoint(Engine::Vector3 point) const;
    Engine::Node* CreateMarker(Engine::Vector3 localPoint) const;

    Points jointsPoints;
    Engine::Ref<Engine::Rigidbody> mainRigidbody;
    std::vector<JointInfo> jointsInfo;
    Engine::BodyConstraints defaultConstraints2D = Engine::BodyConstraints::None;
    Engine::BodyType defaultRigidbodyType2D = Engine::BodyType::Dynamic;
    bool isInitialized = false;
};

}  // namespace Trazzle
