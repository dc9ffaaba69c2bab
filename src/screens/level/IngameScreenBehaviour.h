#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/UiText.h"
#include "screens/core/ScreenInterfaces.h"
#include "screens/level/StagesUiHandler.h"

namespace Trazzle {
class ICommonStatisticsService;
}

namespace Trazzle::Ui {

class IngameScreen;

// Runs the in-level screen: its buttons, and what it tells of the level.
// PROVISIONAL: without the button that skips the level, and without announcers.
class BaseIngameScreenBehaviour : public Engine::Tracked,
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

        void Fields(Engine::FieldVisitor& visit);
    };

    BaseIngameScreenBehaviour(IngameScreen& ingameScreen, const Data& data);

    void Initialize() override;
    void Deinitialize() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;

protected:
    virtual void OnLevelReloaded();

private:
    void PauseButton_OnClick();
    void ReloadButton_OnClick();
    void Resume();

    IngameScreen& screen;
    const Data& data;
    ICommonStatisticsService& commonStatisticsService;
    bool isPausing = false;
};

// Of ordinary levels.
class CommonBehaviour final : public BaseIngameScreenBehaviour {
public:
    using BaseIngameScreenBehaviour::BaseIngameScreenBehaviour;
};

}  // namespace Trazzle::Ui
