#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace Trazzle {

// Somebody whose eyes follow what happens: the first of several things that is there.
class BoardWatcher final : public Engine::Component {
public:
    void OnLateUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(pupils, watched, reach); }

private:
    std::vector<Engine::Ref<Engine::Node>> pupils;
    std::vector<Engine::Ref<Engine::Node>> watched;
    float reach = 10;  // how far a pupil moves from the middle of its eye
};

}  // namespace Trazzle
