#pragma once

#include "engine/animation/AnimatorController.h"
#include "game/content/SettingsAssetData.h"
#include "game/modes/GameMode.h"

namespace Trazzle {

struct SkipAnimationData : Levels::SettingsAssetBaseData<LevelType> {
    Engine::Ref<Engine::AnimatorController> buttonAnimationController;

    void Fields(Engine::FieldVisitor& visit) {
        SettingsAssetBaseData::Fields(visit);
        FIELDS(buttonAnimationController);
    }
};

// How the button that skips a level draws attention, for each type of level.
class SkipAnimationSettings final : public Levels::SettingsAssetData<SkipAnimationData> {
public:
    using Data = SkipAnimationData;

    Engine::AnimatorController* FindButtonAnimationController(LevelType type) const {
        const Data* found = FindData(type);
        return found ? found->buttonAnimationController.Get() : nullptr;
    }
};

}  // namespace Trazzle
