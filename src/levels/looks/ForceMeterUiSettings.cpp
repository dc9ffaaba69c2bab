#include "levels/looks/ForceMeterUiSettings.h"

#include "core/store/CustomDebug.h"
#include "engine/animation/skeleton/SkeletonPlayer.h"

namespace Trazzle {

static const Engine::SettingsClass<ForceMeterUiSettings> forceMeterUiSettings("ForceMeterUiSettings");

template <class T>
static const T* Find(const std::vector<T>& records, int index, const char* kind) {
    if (index >= 0 && static_cast<size_t>(index) < records.size()) return &records[static_cast<size_t>(index)];
    Modules::General::CustomDebug::LogFormat("No {0} data found for index {1}", kind, index);
    return nullptr;
}

const ForceMeterUiSettings::StageAnimationData* ForceMeterUiSettings::FindStageData(int index) const {
    return Find(stageAnimationData, index, "stage");
}

const ForceMeterUiSettings::ButtonData* ForceMeterUiSettings::FindButtonData(int index) const {
    return Find(buttonData, index, "button");
}

Engine::HapticKind ForceMeterUiSettings::FindHapticType(int index) const {
    const StageAnimationData* stage = FindStageData(index);
    return stage ? stage->hitHapticType : Engine::HapticKind{};
}

Engine::Vector3 ForceMeterUiSettings::GetButtonFxWorldPosition(Engine::SkeletonPlayer& skeleton) const {
    return skeleton.BonePosition(buttonRootBone);
}

Engine::Vector3 ForceMeterUiSettings::FindRewardElementWorldPosition(int index,
                                                                     Engine::SkeletonPlayer& skeleton) const {
    return skeleton.BonePosition(Text(FindStageData(index), &StageAnimationData::rewardElementBone));
}

void ForceMeterUiSettings::StageAnimationData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(lampsStageAnimationData, rewardElementBone, trackTimeAnimation, forcemeterObjectName, elementAnimationName,
           buttonEffectKey, shooterEffectKey, shooterSfxKey, fillSfxKey, rewardReachEffectKey, rewardReachSfxKey,
           maleSound, femaleSound, shakeData, hitFadeAppearAnimation, hitFadeDisappearAnimation, hitHapticType);
}

void ForceMeterUiSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(skinRewardOpenDelay, buttonData, stageAnimationData, forcemeterFillProgressName, forcemeterFillProgressEvent,
           buttonRootBone, lightEffectKeyName, lampFxDisableIterationIndex, lightningEffectKey, hammerTrailKey);
}

}  // namespace Trazzle
