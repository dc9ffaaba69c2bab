#pragma once

#include <functional>

#include "engine/ui/Button.h"
#include "uikit/core/UiBaseItem.h"
#include "uikit/widgets/MoneyWidget.h"
#include "uikit/widgets/ProgressBar.h"
#include "uikit/widgets/ProgressMap.h"

namespace Modules::UiKit {

// What the menu asks, and whom it tells. What is missing is not shown, and a click without a callback does nothing.
struct MainMenuSettings final : IScreenSettings {
    Engine::Action<> OnPlayClicked;
    std::function<int()> GetCurrencyAmount;
    std::function<int()> KeysCount;
    std::function<bool()> IsBonusLevel = [] { return false; };
    std::function<bool()> IsRouletteAvailable = [] { return true; };
    std::shared_ptr<ProgressMap::IProgressMapDelegate> ProgressMapDelegate;
    Engine::Action<> OnRouletteClicked;
    Engine::Action<> OnBuilderClicked;
    Engine::Action<> OnSettingsClicked;
    Engine::Action<> OnShopClicked;
};

class MainScreenBase : public UiScreen {
public:
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    virtual void PlayButton_OnClick() {}

private:
    Engine::Ref<Engine::Button> playButton;
};

// A slot for each key.
class MainMenuKeys final : public Engine::Component {
public:
    void Initialize(int keysCount);
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(keys); }

private:
    std::vector<Engine::Ref<Engine::Node>> keys;
};

// The menu of an application made with the kit. Every part but the play button may be missing.
class MainMenuScreen : public MainScreenBase {
public:
    void Initialize(Settings screenSettings, StateEvents stateEvents) override;
    void OnEnabled() override;
    void OnUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override;

    virtual void SettingsButton_OnClick() { settings->OnSettingsClicked(); }
    virtual void RouletteButton_OnClick() { settings->OnRouletteClicked(); }
    virtual void FairButton_OnClick() { settings->OnBuilderClicked(); }
    virtual void ShopButton_OnClick() { settings->OnShopClicked(); }

protected:
    void PlayButton_OnClick() override { settings->OnPlayClicked(); }

private:
    void RefreshMoney();

    Engine::Ref<MoneyWidget> moneyWidget;
    Engine::Ref<ProgressMap::ProgressMap> progressMap;
    Engine::Ref<Engine::Node> bonusPanel;
    Engine::Ref<MainMenuKeys> keys;
    Engine::Ref<Engine::Button> settingsButton;
    Engine::Ref<Engine::Button> rouletteButton;
    Engine::Ref<Engine::Button> fairButton;
    Engine::Ref<Engine::Button> shopButton;
    std::shared_ptr<MainMenuSettings> settings = std::make_shared<MainMenuSettings>();
    int shownMoney = 0;
};

// For the screen above a level.
class IngameScreenBase : public UiScreen {
public:
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    virtual void SettingsButton_OnClick() {}
    virtual void HomeButton_OnClick() {}

    Engine::Ref<ProgressBar> progressBar;
    std::vector<Engine::Ref<Engine::Node>> keyComponents;

private:
    Engine::Ref<Engine::Button> settingsButton;
    Engine::Ref<Engine::Button> homeButton;
};

}  // namespace Modules::UiKit
