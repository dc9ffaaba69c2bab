#include "meta/strength/ForceMeterUiSettings.h"

#include "core/store/CustomDebug.h"

namespace Trazzle {

static const Engine::SettingsClass<ForceMeterUiSettings> forceMeterUiSettings("ForceMeterUiSettings");

std::string ForceMeterUiSettings::Find(int index, std::string StageAnimationData::*field) const {
    if (index >= 0 && static_cast<size_t>(index) < stageAnimationData.size())
        return stageAnimationData[static_cast<size_t>(index)].*field;
    Modules::General::CustomDebug::LogFormat("No stage data found for index {0}", index);
    return {};
}

void ForceMeterUiSettings::StageAnimationData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(shooterEffectKey, shooterSfxKey);
}

void ForceMeterUiSettings::Fields(Engine::FieldVisitor& visit) { FIELDS(stageAnimationData); }

}  // namespace Trazzle
