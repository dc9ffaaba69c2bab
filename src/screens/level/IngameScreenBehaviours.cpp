#include "screens/level/IngameScreenBehaviours.h"

#include <algorithm>

#include "game/ILevelControllerService.h"
#include "game/SceneActorLifecycle.h"
#include "game/Shortcuts.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/controllers/LevelTimerController.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "screens/level/BonusLevelVfxHelper.h"
#include "screens/level/IngameScreen.h"

namespace Trazzle::Ui {

using namespace Announcer;

// Ordinary levels

void CommonBehaviour::CommonData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(shooterKillAnimatable, hostageKillAnimatable, hostageLevelAnimatable);
}

BaseIngameScreenBehaviour::Announcers CommonBehaviour::AvailableAnnouncers() const {
    return {std::make_shared<ShooterKillAnnouncer>(commonData.shooterKillAnimatable.Get()),
            std::make_shared<HostageKillAnnouncer>(commonData.hostageKillAnimatable.Get()),
            std::make_shared<OutOfInkAnnouncer>(data.outOfInkAnimatable.Get()),
            std::make_shared<HostageLevelAnnouncer>(screen, commonData.hostageLevelAnimatable.Get())};
}

// Boss levels

void BossStages::BossData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(stagesHandler, bossLevelAnimatable, bossLevelDefeatAnimatable, heroKilledAnimatable, guide,
           bossStageCanvasGroup, bossStageFadeAnimation, bossStageAppearAnimation);
}

BossStages::BossStages(const BossData& bossData) : bossData(bossData), stageController(Controllers().Stage()) {}

std::vector<std::shared_ptr<Trazzle::Announcer::Announcer>> BossStages::CreateAnnouncers(IngameScreen& screen) const {
    return {std::make_shared<BossLevelAnnouncer>(screen, bossData.bossLevelAnimatable.Get()),
            std::make_shared<BossDefeatedAnnouncer>(bossData.bossLevelDefeatAnimatable.Get()),
            std::make_shared<ShooterKillAnnouncer>(bossData.heroKilledAnimatable.Get())};
}

void BossStages::Initialize(Engine::Animator& skipButtonAnimator, std::string trigger) {
    skipButton = &skipButtonAnimator;
    restartTrigger = std::move(trigger);
    bossData.stagesHandler->Initialize();
    if (Context()->Mode() == GameMode::Draw) bossData.guide->SetActive(true);
    listening.To(stageController.OnStartChangeStage, this, &BossStages::StageController_OnStartChangeStage);
    listening.To(stageController.OnFinishChangeStage, this, &BossStages::StageController_OnFinishChangeStage);
}

void BossStages::Deinitialize() {
    StopListening();
    Engine::Tweens::Kill(this);
    bossData.stagesHandler->Deinitialize();
}

void BossStages::StageController_OnStartChangeStage() {
    Engine::Tweens::Complete(this);
    bossData.bossStageFadeAnimation.Play({bossData.bossStageCanvasGroup.Get(), &Engine::CanvasGroup::SetAlpha}, this);
    skipButton->ResetTrigger(restartTrigger);
    skipButton->SetTrigger(restartTrigger);
}

void BossStages::StageController_OnFinishChangeStage() {
    Engine::Tweens::Complete(this);
    bossData.bossStageAppearAnimation.Play({bossData.bossStageCanvasGroup.Get(), &Engine::CanvasGroup::SetAlpha}, this);
}

// A level that cannot be reloaded now keeps its stages: they may be changing.
void BossStages::Reload(const Engine::Action<>& reloadLevel) const {
    if (!LevelStateExtension::CanReload(LevelsManager::Instance()->Level().CurrentState())) return;
    stageController.Deinitialize();
    reloadLevel();
    stageController.Initialize();
}

// Bonus levels

void BonusBehaviour::BonusData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(bonusLevelAnimatable, startDrawAnnouncer, finishLevelAnimatable);
}

BonusBehaviour::BonusBehaviour(IngameScreen& ingameScreen, const Data& data, const BonusData& bonusData,
                               UiHudTop& uiHudTop)
    : BaseIngameScreenBehaviour(ingameScreen, data),
      bonusData(bonusData),
      uiHudTop(uiHudTop),
      vfxHelper(std::make_shared<BonusLevelVfxHelper>(BonusLevel(), ingameScreen)) {}

BaseIngameScreenBehaviour::Announcers BonusBehaviour::AvailableAnnouncers() const {
    return {std::make_shared<BonusLevelAnnouncer>(screen, bonusData.bonusLevelAnimatable.Get()),
            std::make_shared<BonusLevelStartDrawAnnouncer>(bonusData.startDrawAnnouncer.Get()),
            std::make_shared<BonusLevelFinishedAnnouncer>(bonusData.finishLevelAnimatable.Get())};
}

// The bar shows the balances, and from then on what drops in the level.
void BonusBehaviour::Initialize() {
    BaseIngameScreenBehaviour::Initialize();
    uiHudTop.Owner().SetActive(true);
    for (Engine::Component* hidden : std::initializer_list<Engine::Component*>{
             data.reloadButton.Get(), data.levelNumberText.Get(), data.stagesHandler.Get(), data.pauseButton.Get()})
        hidden->Owner().SetActive(false);
    uiHudTop.InitializeCurrencyRefresh(false);
    uiHudTop.RefreshCurrencyVisual(0);
    uiHudTop.DeinitializeCurrencyRefresh();
    uiHudTop.Initialize();
    vfxHelper->Initialize();
}

void BonusBehaviour::Deinitialize() {
    uiHudTop.DeinitializeCurrencyRefresh();
    vfxHelper->Deinitialize();
    uiHudTop.Deinitialize();
    BaseIngameScreenBehaviour::Deinitialize();
}

// The hunt

void BirdHuntBehaviour::BirdHuntData::Fields(Engine::FieldVisitor& visit) { FIELDS(countdown, secondsText); }

BaseIngameScreenBehaviour::Announcers BirdHuntBehaviour::AvailableAnnouncers() const {
    return {std::make_shared<BonusLevelAnnouncer>(screen, bonusData.bonusLevelAnimatable.Get()),
            std::make_shared<BonusLevelEndAnnouncer>(bonusData.finishLevelAnimatable.Get())};
}

void BirdHuntBehaviour::Initialize() {
    BonusBehaviour::Initialize();
    uiHudTop.InitializeCurrencyRefresh(false);
    data.skipLevelButton->Owner().SetActive(false);
    huntData.countdown->SetActive(true);
    ShowSeconds();
    listening.To(SceneActorLifecycle::OnUpdate, [this](float) { ShowSeconds(); });
}

void BirdHuntBehaviour::ShowSeconds() {
    constexpr int few = 5;
    const int seconds = Controllers().Timer().SecondsLeft();
    huntData.secondsText->SetText(std::to_string(seconds));
    const bool isLast = seconds > 0 && seconds <= few;  // a red zero would look like a defeat
    huntData.secondsText->SetTint(isLast ? Engine::Color(1, 0.35f, 0.3f) : Engine::Color());
}

// The aiming event

void LiveOpsIngameScreenBehaviour::LiveOpsData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(bulletsCounterRootSceneNode, bullets, scaleInAnimation, scaleOutAnimation, spritesData);
}

void LiveOpsIngameScreenBehaviour::Initialize() {
    BaseIngameScreenBehaviour::Initialize();
    bulletsCounter = std::make_shared<IngameBulletsUi::Counter>(liveOpsData.bullets);
    bulletsCounter->InitializeAnimation(liveOpsData.scaleInAnimation, liveOpsData.scaleOutAnimation);
    bulletsCounter->Initialize();
    const WeaponType weapon = Context()->WeaponType();
    const auto look = std::ranges::find(liveOpsData.spritesData, weapon, &IngameBulletsUi::Data::weaponType);
    if (look == liveOpsData.spritesData.end()) {
        Modules::General::CustomDebug::LogFormat("Cannot find weapon data. For weapon type: {0}", weapon);
    } else {
        bulletsCounter->InitializeVisual(*look);
    }
    liveOpsData.bulletsCounterRootSceneNode->SetActive(true);
}

void LiveOpsIngameScreenBehaviour::Deinitialize() {
    bulletsCounter->Deinitialize();
    BaseIngameScreenBehaviour::Deinitialize();
}

}  // namespace Trazzle::Ui
