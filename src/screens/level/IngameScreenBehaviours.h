#pragma once

#include "levels/targets/shooters/IngameBulletsUi.h"
#include "screens/level/IngameScreenBehaviour.h"

namespace Trazzle {
class BonusLevelVfxHelper;
class LevelStageController;
}  // namespace Trazzle

namespace Trazzle::Ui {

class UiHudTop;

// Of ordinary levels.
class CommonBehaviour final : public BaseIngameScreenBehaviour {
public:
    struct CommonData {
        Engine::Ref<Engine::Node> shooterKillAnimatable;
        Engine::Ref<Engine::Node> hostageKillAnimatable;
        Engine::Ref<Engine::Node> hostageLevelAnimatable;

        void Fields(Engine::FieldVisitor& visit);
    };

    CommonBehaviour(IngameScreen& ingameScreen, const Data& data, const CommonData& commonData)
        : BaseIngameScreenBehaviour(ingameScreen, data), commonData(commonData) {}

private:
    Announcers AvailableAnnouncers() const override;

    const CommonData& commonData;
};

// What every boss level shows of its stages.
class BossStages final : public Engine::Listener {
public:
    struct BossData {
        Engine::Ref<StagesUiHandler> stagesHandler;
        Engine::Ref<Engine::Node> bossLevelAnimatable;
        Engine::Ref<Engine::Node> bossLevelDefeatAnimatable;
        Engine::Ref<Engine::Node> heroKilledAnimatable;
        Engine::Ref<Engine::Node> guide;  // of the drawing mode
        Engine::Ref<Engine::CanvasGroup> bossStageCanvasGroup;
        FactorAnimation bossStageFadeAnimation;
        FactorAnimation bossStageAppearAnimation;

        void Fields(Engine::FieldVisitor& visit);
    };

    explicit BossStages(const BossData& bossData);

    // The trigger begins the animation of the skip button anew, with each stage.
    void Initialize(Engine::Animator& skipButton, std::string trigger);
    void Deinitialize();
    std::vector<std::shared_ptr<Announcer::Announcer>> CreateAnnouncers(IngameScreen& screen) const;
    // Around the reload of a level.
    void Reload(const Engine::Action<>& reloadLevel) const;

private:
    void StageController_OnStartChangeStage();
    void StageController_OnFinishChangeStage();

    const BossData& bossData;
    LevelStageController& stageController;
    Engine::Ref<Engine::Animator> skipButton;
    std::string restartTrigger;
};

// A level with a boss, in any mode.
template <class Behaviour>
class WithBossStages final : public Behaviour {
public:
    using BossData = BossStages::BossData;

    template <class... Parts>
    explicit WithBossStages(const BossData& bossData, Parts&&... parts)
        : Behaviour(std::forward<Parts>(parts)...), stages(bossData) {}

    void Initialize() override {
        Behaviour::Initialize();
        stages.Initialize(*this->skipLevelButtonAnimator, this->data.skipLevelAnimationButton->Triggers().normal);
    }
    void Deinitialize() override {
        stages.Deinitialize();
        Behaviour::Deinitialize();
    }

private:
    BaseIngameScreenBehaviour::Announcers AvailableAnnouncers() const override {
        return stages.CreateAnnouncers(this->screen);
    }
    void OnLevelReloaded() override {
        stages.Reload([this] { Behaviour::OnLevelReloaded(); });
    }

    BossStages stages;
};

using BossBehaviour = WithBossStages<BaseIngameScreenBehaviour>;

// A bonus level can neither be paused nor lost, and pays at once.
class BonusBehaviour : public BaseIngameScreenBehaviour {
public:
    struct BonusData {
        Engine::Ref<Engine::Node> bonusLevelAnimatable;
        Engine::Ref<Engine::Node> startDrawAnnouncer;
        Engine::Ref<Engine::Node> finishLevelAnimatable;

        void Fields(Engine::FieldVisitor& visit);
    };

    BonusBehaviour(IngameScreen& ingameScreen, const Data& data, const BonusData& bonusData, UiHudTop& uiHudTop);

    void Initialize() override;
    void Deinitialize() override;

protected:
    Announcers AvailableAnnouncers() const override;

    const BonusData& bonusData;
    UiHudTop& uiHudTop;

private:
    std::shared_ptr<BonusLevelVfxHelper> vfxHelper;
};

// A bonus level that ends with its time. Nobody skips it.
class BirdHuntBehaviour final : public BonusBehaviour {
public:
    struct BirdHuntData {
        Engine::Ref<Engine::Node> countdown;
        Engine::Ref<Engine::UiText> secondsText;

        void Fields(Engine::FieldVisitor& visit);
    };

    BirdHuntBehaviour(IngameScreen& ingameScreen, const Data& data, const BonusData& bonusData, UiHudTop& uiHudTop,
                      const BirdHuntData& huntData)
        : BonusBehaviour(ingameScreen, data, bonusData, uiHudTop), huntData(huntData) {}

    void Initialize() override;

private:
    Announcers AvailableAnnouncers() const override;
    bool CanSkip() const override { return false; }
    void ShowSeconds();

    const BirdHuntData& huntData;
};

// Of the aiming event: with the shots that are left.
class LiveOpsIngameScreenBehaviour : public BaseIngameScreenBehaviour {
public:
    struct LiveOpsData {
        Engine::Ref<Engine::Node> bulletsCounterRootSceneNode;
        std::vector<BulletUi> bullets;
        VectorAnimation scaleInAnimation;
        VectorAnimation scaleOutAnimation;
        std::vector<IngameBulletsUi::Data> spritesData;

        void Fields(Engine::FieldVisitor& visit);
    };

    LiveOpsIngameScreenBehaviour(IngameScreen& ingameScreen, const Data& data, const LiveOpsData& liveOpsData)
        : BaseIngameScreenBehaviour(ingameScreen, data), liveOpsData(liveOpsData) {}

    void Initialize() override;
    void Deinitialize() override;

protected:
    Announcers AvailableAnnouncers() const override { return {}; }

private:
    const LiveOpsData& liveOpsData;
    std::shared_ptr<IngameBulletsUi::Counter> bulletsCounter;
};

using LiveOpsBossIngameScreenBehaviour = WithBossStages<LiveOpsIngameScreenBehaviour>;

}  // namespace Trazzle::Ui
