#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiText.h"
#include "presentation/screens/ScreenInterfaces.h"
#include "screens/level/ScreenAnnouncers.h"
#include "screens/level/StagesUiHandler.h"
#include "services/advertising/RewardedVideoButton.h"

namespace Trazzle {
class ICommonStatisticsService;
}

namespace Trazzle::Ui {

class IngameScreen;

// Runs the in-level screen: its buttons, and what it tells of the level.
class BaseIngameScreenBehaviour : public Engine::Listener,
                                  public IInitializable,
                                  public IDeinitializable,
                                  public IButtonsHolder {
public:
    struct Data {
        Engine::Ref<Engine::UiText> levelNumberText;
        Engine::Ref<Engine::Button> pauseButton;
        Engine::Ref<Engine::Button> reloadButton;
        Engine::Ref<StagesUiHandler> stagesHandler;
        Engine::Ref<PathProgressBar> pathProgressBar;
        Engine::Ref<RewardedVideoButton> skipLevelButton;
        // Its normal trigger begins the animation of the skip button anew.
        Engine::Ref<Engine::Button> skipLevelAnimationButton;
        Engine::Ref<Engine::Node> outOfInkAnimatable;
        Engine::Ref<Engine::CanvasGroup> reloadButtonCanvas;
        FactorAnimation reloadButtonHideAnimation;

        void Fields(Engine::FieldVisitor& visit);
    };

    BaseIngameScreenBehaviour(IngameScreen& ingameScreen, const Data& data);

    void Initialize() override;
    void Deinitialize() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;

protected:
    using Announcers = std::vector<std::shared_ptr<Announcer::Announcer>>;

    virtual Announcers AvailableAnnouncers() const = 0;
    virtual void OnLevelReloaded();
    virtual bool CanSkip() const { return true; }

    IngameScreen& screen;
    const Data& data;
    Engine::Ref<Engine::Animator> skipLevelButtonAnimator;

private:
    using AdActionResultType = RewardedVideoButton::AdActionResultType;

    void PauseButton_OnClick();
    void Resume();
    void ReloadButton_OnClick();
    void SkipLevelButton_OnVideoShowEnded(AdActionResultType result);
    void Level_OnLevelStateChanged(LevelState state);

    ICommonStatisticsService& commonStatisticsService;
    std::shared_ptr<Announcer::AnnouncerHandler> announcerHandler;
    bool isBoltwingLiveOps = false;
    Engine::Key reloadAnimationToken = Engine::Key::Fresh();
    bool isPausing = false;
    bool wereTouchesOn = true;
};

}  // namespace Trazzle::Ui
