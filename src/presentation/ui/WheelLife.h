#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/ui/SkeletonGraphic.h"

namespace Trazzle {

// What happens around a wheel while it turns: the arrow clicks over its lines, the one in its hub gets dizzy, and those
// beside it cheer when it has come to rest.
class WheelLife final : public Engine::Component {
public:
    void OnStart() override { lastAngle = wheel->LocalEuler().z; }
    void OnLateUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct Spectator {
        Engine::Ref<Engine::SkeletonGraphic> figure;
        std::string idle;
        std::string cheer;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(figure, idle, cheer); }
    };

    void MakeDizzy();
    void Cheer();

    Engine::Ref<Engine::Node> wheel;
    Engine::Ref<Engine::Node> arrow;
    Engine::Ref<Engine::Node> calmFace;
    Engine::Ref<Engine::Node> dizzyFace;
    std::vector<Spectator> spectators;
    float degreesBetweenLines = 45;
    std::string clickSound;

    float lastAngle = 0;
    float arrowAngle = 0;
    bool isTurning = false;
    bool isDizzy = false;  // he stays so
};

}  // namespace Trazzle
