#pragma once

#include "engine/ui/UiImage.h"
#include "levels/looks/IdleEffect.h"

namespace Trazzle {

// A piece of furniture as far as it is built. A scaffold stands around it meanwhile, whose plank shows how far the work
// has come; what still lacks is only drawn on the wall. Some strike as they are finished, and shine from then on.
class MansionFurniture final : public Engine::Component {
public:
    // From 0 to 1. The first time at once, and then it grows.
    void ShowProgress(float progress);

    void OnDisabled() override {
        for (IdleEffect& shine : shines) shine.StopEffect();
    }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(picture, scaffold, plank, shines, blows); }

private:
    struct Blow {
        std::string effect;
        Engine::Ref<Engine::Node> place;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(effect, place); }
    };

    void SetProgress(float progress);
    void Strike();

    Engine::Ref<Engine::UiImage> picture;  // filled from below
    Engine::Ref<Engine::Node> scaffold;
    Engine::Ref<Engine::RectTransform> plank;
    std::vector<IdleEffect> shines;
    std::vector<Blow> blows;
    float shown = -1;
};

}  // namespace Trazzle
