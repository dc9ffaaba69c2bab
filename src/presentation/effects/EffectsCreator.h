#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace Trazzle::Effects {

// Creates one effect where it stands. Such an effect starts by itself.
class EffectsCreator final : public Engine::Component {
public:
    // Nothing happens while there is no effect manager.
    void CreateEffect();

    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override;
    void OnStart() override;

private:
    std::string effectName;
    bool isLooped = false;
    bool isCreateOnAwake = true;  // otherwise with the first frame
    Engine::Vector3 targetLocalScale{1, 1, 1};
};

}  // namespace Trazzle::Effects
