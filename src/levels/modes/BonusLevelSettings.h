#pragma once

#include "engine/render/Material.h"
#include "engine/storage/SettingsAsset.h"
#include "levels/objects/physical/PhysicalLevelObjectData.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

enum class CurrencyType;

// The bonus level.
// PROVISIONAL: only how its things look while they stand still, and how they end.
class BonusLevelSettings final : public Engine::SettingsAsset {
public:
    struct DestroyFxData {
        CurrencyType currencyType{};
        std::string fxKey;

        void Fields(Engine::FieldVisitor& visit);
    };

    float commonOutlineWidth = 0;
    Engine::Ref<Engine::Material> outlineMaterial;
    Engine::Color outlineColor;
    FactorAnimation outlineThresholdAnimation;
    float levelEndDelay = 0;         // seconds, from the end of the last stage
    FactorAnimation scaleAnimation;  // of a thing that a projectile breaks
    // The balance at the top follows a reward so many seconds after it dropped, for so long.
    float delayBeforeCurrencyUpdate = 0;
    float currencyUpdateDuration = 0;

    float FindOutlideWidth(const PhysicalLevelObjectData&, CurrencyType) const { return commonOutlineWidth; }
    // Empty, after a line in the log, for a currency without an effect.
    std::string FindDestroyFx(CurrencyType currencyType) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::vector<DestroyFxData> destroyFxData;
};

}  // namespace Trazzle
