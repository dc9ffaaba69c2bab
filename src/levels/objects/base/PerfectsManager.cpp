#include "levels/objects/base/PerfectsManager.h"

#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "levels/objects/base/LevelTarget.h"
#include "presentation/device/VibrationManager.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<PerfectsSettings> perfectsSettings("PerfectsSettings");

float PerfectsSettings::GetMinDelayForNextReceive(PerfectType type) const {
    if (type == PerfectType::None) return 0;
    for (const Data& record : data) {
        if (record.type == type) return record.minDelayForNextReceive;
    }
    CustomDebug::LogFormat("Do data found for type {0} in {1}", type, Name());
    return 0;
}

void PerfectsSettings::Data::Fields(Engine::FieldVisitor& visit) { FIELDS(type, minDelayForNextReceive); }

void PerfectsSettings::Fields(Engine::FieldVisitor& visit) { FIELDS(data, killEnemyReward, levelCompleteReward); }

void PerfectsManager::Initialize() {
    settings = IngameData::Settings().currencySettings;
    for (const PerfectType type : Engine::ValuesOf<PerfectType>()) cooldowns.Set(type, 0);
    SceneActorLifecycle::OnUpdate.Add(&PerfectsManager::CountDown);
}

void PerfectsManager::Deinitialize() { SceneActorLifecycle::OnUpdate.Remove(&PerfectsManager::CountDown); }

void PerfectsManager::PerfectReceiveNotify(PerfectType type, Engine::Vector3 position, LevelTarget* levelTarget) {
    float* cooldown = cooldowns.Find(type);
    if (!cooldown || (levelTarget && !levelTarget->AllowPerfects())) return;
    if (*cooldown > 0) {
        if (EnableLog)
            CustomDebug::LogFormat("<color=red>Not expired cooldown for perfect {0}. Left {1} </color>", type,
                                   *cooldown);
        return;
    }
    *cooldown = settings ? settings->GetMinDelayForNextReceive(type) : 0;
    OnPerfectReceived.Raise(type, position, levelTarget);
    VibrationManager::Play(IngameVibrationType::PerfectReceive);
    if (EnableLog) CustomDebug::LogFormat("<color=red>Received perfect {0} </color>", type);
}

void PerfectsManager::CountDown(float deltaTime) {
    for (auto& [type, cooldown] : cooldowns) cooldown -= deltaTime;
}

}  // namespace Trazzle
