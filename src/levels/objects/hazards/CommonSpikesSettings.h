#pragma once

#include "engine/render/SpriteRenderer.h"
#include "levels/repository/PhysicalLevelObjectData.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// How spikes hold whoever falls on them, and the stains that they get from it.
class CommonSpikesSettings final : public Engine::SettingsAsset {
public:
    struct Data {
        Engine::Ref<PhysicalLevelObjectData> data;
        int spriteIndex = 0;  // of the spikes
        Engine::Ref<Engine::Sprite> leftBorderDecalSprite;
        Engine::Ref<Engine::Sprite> middleDecalSprite;
        Engine::Ref<Engine::Sprite> rightBorderDecalSprite;

        void Fields(Engine::FieldVisitor& visit);
    };

    std::vector<Data> visualData;
    FactorAnimation alphaDecalAnimation;
    Engine::Ref<Engine::SpriteRenderer> decalSpriteRenderer;  // a template
    float delayForLevelTargetFix = 0;                         // seconds in which a limb sinks in
    std::vector<std::string> allowSlowLimbs;                  // bones

    bool AllowSlowLimb(std::string_view boneName) const;

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
