#include "screens/level/ScreenAnnouncers.h"

#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/controllers/LevelTimerController.h"
#include "levels/flow/AnnouncerSettings.h"
#include "levels/modes/BonusLevelController.h"
#include "levels/progress/LevelContext.h"
#include "levels/targets/shooters/LevelPathController.h"
#include "presentation/effects/EffectKeys.h"
#include "screens/tutorials/CaptionPlace.h"

namespace Trazzle::Announcer {

namespace {

const AnnouncerSettings& Settings() { return *IngameData::Settings().announcerSettings; }

template <class T>
T* If(bool isEnabled, T& event) {
    return isEnabled ? &event : nullptr;
}

}  // namespace

void LevelAnnouncer::FindPlace(Engine::Node& animatedObject, float scale) {
    Ui::CaptionPlace::Settle(animatedObject, scale);
}

LevelStateAnnouncer::LevelStateAnnouncer(bool isEnabled, LevelState state, Engine::Node* animatedObject,
                                         const VectorAnimation& animation, std::string fxKey)
    : EventAnnouncer(If(isEnabled, LevelEvents::OnLevelStateChanged), animatedObject, animation, std::move(fxKey)),
      awaited(state) {}

BonusLevelAnnouncer::BonusLevelAnnouncer(AnimatorView& view, Engine::Node* animatedObject)
    : EventAnnouncer(If(Context()->IsFirstSublevel() && Context()->IsBonusLevel(), view.OnShowEnd), animatedObject,
                     Settings().bonusLevelAnnouncer, EffectKeys::FxGUIBonusPanelAppear) {}

BonusLevelStartDrawAnnouncer::BonusLevelStartDrawAnnouncer(Engine::Node* animatedObject)
    : EventAnnouncer(&BonusLevel().OnDecelerationBegin, animatedObject, Settings().bonusLevelStartDrawAnnouncer) {}

BonusLevelFinishedAnnouncer::BonusLevelFinishedAnnouncer(Engine::Node* animatedObject)
    : EventAnnouncer(&BonusLevel().OnBonusLevelFinished, animatedObject, Settings().bonusLevelFinishedAnnouncer) {}

BonusLevelEndAnnouncer::BonusLevelEndAnnouncer(Engine::Node* animatedObject)
    : EventAnnouncer(If(Context()->IsBonusLevel(), Controllers().Timer().OnTimeLeft), animatedObject,
                     Settings().commonAnnouncer) {}

BossLevelAnnouncer::BossLevelAnnouncer(AnimatorView& view, Engine::Node* animatedObject)
    : EventAnnouncer(If(Context()->IsBossLevel(), view.OnShowEnd), animatedObject, Settings().bossLevelAnnouncer,
                     EffectKeys::FxGUIBossPanelAppear) {}

BossDefeatedAnnouncer::BossDefeatedAnnouncer(Engine::Node* animatedObject)
    : LevelStateAnnouncer(Context()->IsBossLevel(), LevelState::AllTargetsHitted, animatedObject,
                          Settings().bossDefeatAnnouncer, EffectKeys::FxGUIBossWinPanelEffect) {}

// It speaks of rockets, which the bosses of the aiming modes don't have.
ShooterKillAnnouncer::ShooterKillAnnouncer(Engine::Node* animatedObject)
    : LevelStateAnnouncer(Context()->IsBossLevel() && !GameModeExtension::IsBoltwingLiveOps(Context()->Mode()),
                          LevelState::FriendlyDeath, animatedObject, Settings().commonAnnouncer) {}

HostageKillAnnouncer::HostageKillAnnouncer(Engine::Node* animatedObject)
    : LevelStateAnnouncer(Context()->IsHostagesLevel(), LevelState::FriendlyDeath, animatedObject,
                          Settings().commonAnnouncer) {}

HostageLevelAnnouncer::HostageLevelAnnouncer(AnimatorView& view, Engine::Node* animatedObject)
    : EventAnnouncer(If(Context()->IsHostagesLevel(), view.OnShowBegin), animatedObject, Settings().commonAnnouncer) {}

OutOfInkAnnouncer::OutOfInkAnnouncer(Engine::Node* animatedObject)
    : EventAnnouncer(&Controllers().Path().OnPathChanged, animatedObject, Settings().commonAnnouncer) {}

}  // namespace Trazzle::Announcer
