#pragma once

#include <string>
#include <vector>

#include "engine/device/Vibration.h"
#include "engine/storage/SettingsAsset.h"
#include "presentation/tweens/CameraShakeSettings.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Engine {
class SkeletonPlayer;
}

namespace Trazzle {

// How the strength meter answers a strike, stage by stage: its machine, its shooter and its button.
class ForceMeterUiSettings final : public Engine::SettingsAsset {
public:
    struct ButtonData {
        std::string animationTriggerKey;
        std::string buttonlocalizationKey;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(animationTriggerKey, buttonlocalizationKey); }
    };
    struct LampsStageAnimationData {
        std::vector<std::string> forcemeterLightBones;
        float enableDelay = 0;  // from the strike

        void Fields(Engine::FieldVisitor& visit) { FIELDS(forcemeterLightBones, enableDelay); }
    };
    struct StageAnimationData {
        std::vector<LampsStageAnimationData> lampsStageAnimationData;
        std::string rewardElementBone;
        NumberAnimation trackTimeAnimation;  // of the fill animation
        std::string forcemeterObjectName;    // the machine's own animation
        std::string elementAnimationName;
        std::string buttonEffectKey;
        std::string shooterEffectKey;
        std::string shooterSfxKey;
        std::string fillSfxKey;
        std::string rewardReachEffectKey;
        std::string rewardReachSfxKey;
        std::string maleSound;
        std::string femaleSound;
        CameraShakeSettings::Shake shakeData;
        ColorAnimation hitFadeAppearAnimation;
        ColorAnimation hitFadeDisappearAnimation;
        Engine::HapticKind hitHapticType{};

        void Fields(Engine::FieldVisitor& visit);
    };

    float skinRewardOpenDelay = 0;  // before the last reward is given
    std::string forcemeterFillProgressName;
    std::string forcemeterFillProgressEvent;  // of the machine's own animation: the hammer has struck
    std::string buttonRootBone;
    std::string lightEffectKeyName;
    int lampFxDisableIterationIndex = 0;  // the stage that is too much for the lamps
    std::string lightningEffectKey;
    std::string hammerTrailKey;

    int StageAnimationDataLength() const { return static_cast<int>(stageAnimationData.size()); }
    // These find nothing, after a line in the log, for a stage without a record; texts are empty then.
    const StageAnimationData* FindStageData(int index) const;
    const ButtonData* FindButtonData(int index) const;

    std::string FindButtonAnimationTriggerKey(int index) const {
        return Text(FindButtonData(index), &ButtonData::animationTriggerKey);
    }
    std::string FindButtonKey(int index) const {
        return Text(FindButtonData(index), &ButtonData::buttonlocalizationKey);
    }
    std::string FindForcemeterObjectName(int index) const {
        return Text(FindStageData(index), &StageAnimationData::forcemeterObjectName);
    }
    std::string FindElementAnimation(int index) const {
        return Text(FindStageData(index), &StageAnimationData::elementAnimationName);
    }
    std::string FindButtonEffectKey(int index) const {
        return Text(FindStageData(index), &StageAnimationData::buttonEffectKey);
    }
    std::string FindShooterEffectKey(int index) const {
        return Text(FindStageData(index), &StageAnimationData::shooterEffectKey);
    }
    std::string FindShooterSfxKey(int index) const {
        return Text(FindStageData(index), &StageAnimationData::shooterSfxKey);
    }
    std::string FindFillSfxKey(int index) const { return Text(FindStageData(index), &StageAnimationData::fillSfxKey); }
    std::string FindRewardReachEffectKey(int index) const {
        return Text(FindStageData(index), &StageAnimationData::rewardReachEffectKey);
    }
    std::string FindRewardReachSfxKey(int index) const {
        return Text(FindStageData(index), &StageAnimationData::rewardReachSfxKey);
    }
    std::string FindMaleSfxKey(int index) const { return Text(FindStageData(index), &StageAnimationData::maleSound); }
    std::string FindFemaleSfxKey(int index) const {
        return Text(FindStageData(index), &StageAnimationData::femaleSound);
    }

    const NumberAnimation* FindTrackTimeAnimation(int index) const {
        return Part(index, &StageAnimationData::trackTimeAnimation);
    }
    const std::vector<LampsStageAnimationData>* FindForcemeterLampsData(int index) const {
        return Part(index, &StageAnimationData::lampsStageAnimationData);
    }
    const CameraShakeSettings::Shake* FindShakeAnimation(int index) const {
        return Part(index, &StageAnimationData::shakeData);
    }
    const ColorAnimation* FindHitFadeAppearAnimation(int index) const {
        return Part(index, &StageAnimationData::hitFadeAppearAnimation);
    }
    const ColorAnimation* FindHitFadeDisappearAnimation(int index) const {
        return Part(index, &StageAnimationData::hitFadeDisappearAnimation);
    }
    Engine::HapticKind FindHapticType(int index) const;

    // In the world; the skeleton's own place for a bone that it does not have.
    Engine::Vector3 GetButtonFxWorldPosition(Engine::SkeletonPlayer& skeleton) const;
    Engine::Vector3 FindRewardElementWorldPosition(int index, Engine::SkeletonPlayer& skeleton) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    template <class T>
    static std::string Text(const T* record, std::string T::*field) {
        return record ? record->*field : std::string();
    }
    template <class T>
    const T* Part(int index, T StageAnimationData::*field) const {
        const StageAnimationData* stage = FindStageData(index);
        return stage ? &(stage->*field) : nullptr;
    }

    std::vector<ButtonData> buttonData;
    std::vector<StageAnimationData> stageAnimationData;
};

}  // namespace Trazzle
