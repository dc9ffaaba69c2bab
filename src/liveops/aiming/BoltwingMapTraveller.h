#pragma once

#include "engine/ui/SkeletonGraphic.h"

namespace Trazzle {

// The player on the event's map, as the player looks now.
class BoltwingMapTraveller final : public Engine::Component {
public:
    void Initialize();
    void StandAt(Engine::Vector2 place);
    // Step by step.
    void WalkTo(Engine::Vector2 place);
    // The whole way lies behind.
    void Celebrate() { Play(celebration); }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void Play(const std::string& animation);
    void MoveTo(Engine::Vector2 place);

    Engine::Ref<Engine::SkeletonGraphic> figure;
    Engine::Ref<Engine::Node> arrow;  // over its head while it waits
    std::string waiting;
    std::string walking;
    std::string celebration;
    std::string played;
};

}  // namespace Trazzle
