#pragma once

#include "core/init/ScriptableSingleton.h"
#include "game/types/ShooterColorType.h"
#include "levels/looks/ShooterSkinsSettings.h"

namespace Trazzle {

// The looks that come with the subscription, and how they glow.
class SubscriptionRewardSettings final : public Modules::General::ScriptableSingleton<SubscriptionRewardSettings> {
public:
    bool IsSkinForSubscription(ShooterSkinType skin) const;
    // Empty names, after a line in the log, for a colour without a record.
    ShooterSkinsFxsSettings::KeyAndBone FindFxsKeyAndBoneName(ShooterColorType colorType) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct FxData {
        ShooterColorType colorType = ShooterColorType::None;
        std::string fxKey;
        std::string boneName;

        void Fields(Engine::FieldVisitor& visit);
    };
    std::vector<ShooterSkinType> rewardSkins;
    std::vector<FxData> fxData;
};

}  // namespace Trazzle
