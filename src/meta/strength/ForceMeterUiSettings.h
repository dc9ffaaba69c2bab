#pragma once

#include <string>
#include <vector>

#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// How the strength meter answers a strike, stage by stage.
// PROVISIONAL: only what is seen and heard of the shooter.
class ForceMeterUiSettings final : public Engine::SettingsAsset {
public:
    // Empty for a stage without a record.
    std::string FindShooterEffectKey(int index) const { return Find(index, &StageAnimationData::shooterEffectKey); }
    std::string FindShooterSfxKey(int index) const { return Find(index, &StageAnimationData::shooterSfxKey); }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct StageAnimationData {
        std::string shooterEffectKey;
        std::string shooterSfxKey;

        void Fields(Engine::FieldVisitor& visit);
    };
    std::string Find(int index, std::string StageAnimationData::*field) const;

    std::vector<StageAnimationData> stageAnimationData;
};

}  // namespace Trazzle
