#pragma once

#include "app/records/CurrencyType.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiText.h"
#include "screens/core/ScreenInterfaces.h"

namespace Trazzle::Ui {

class ResultScreen;

class IResultBehaviour : public IUiBehaviour {
public:
    // No second press is taken; what is shown stays.
    virtual void DisableButtons() = 0;
};

// Base of the panels: shows and hides its nodes.
class ResultPanel : public Engine::Tracked, public IResultBehaviour {
public:
    ResultPanel(ResultScreen& resultScreen, std::vector<Engine::Ref<Engine::Node>> objects)
        : resultScreen(resultScreen), objects(std::move(objects)) {}

    void Enable() override { ShowObjects(true); }
    void Disable() override;
    void Deinitialize() override {}

protected:
    void ShowObjects(bool isShown);

    ResultScreen& resultScreen;

private:
    std::vector<Engine::Ref<Engine::Node>> objects;
};

// After a lost level: again, or past it.
// PROVISIONAL: it cannot be skipped.
class ResultLoseBehaviour final : public ResultPanel {
public:
    struct Data {
        Engine::Ref<Engine::Node> rootObject;
        Engine::Ref<Engine::Node> headerObject;
        Engine::Ref<Engine::UiText> indexHeaderText;
        Engine::Ref<Engine::Button> reloadButton;

        void Fields(Engine::FieldVisitor& visit);
    };

    ResultLoseBehaviour(const Data& data, ResultScreen& resultScreen)
        : ResultPanel(resultScreen, {data.rootObject, data.headerObject}), data(data) {}

    void Enable() override;
    void DisableButtons() override;

private:
    void ReloadButton_OnClick();

    const Data& data;
};

// While a level is paused: on, or to the menu.
class ResultPauseBehaviour final : public ResultPanel {
public:
    struct Data {
        Engine::Ref<Engine::Node> rootObject;
        Engine::Ref<Engine::Node> headerRootObject;
        Engine::Ref<Engine::Button> menuButton;
        Engine::Ref<Engine::Button> resumeButton;

        void Fields(Engine::FieldVisitor& visit);
    };

    ResultPauseBehaviour(const Data& data, ResultScreen& resultScreen)
        : ResultPanel(resultScreen, {data.rootObject, data.headerRootObject}), data(data) {}

    void Enable() override;
    void DisableButtons() override;

private:
    void ResumeButton_OnClick();
    void MenuButton_OnClick();

    const Data& data;
};

// After a won level: what it has earned, and the way to the next one.
// PROVISIONAL: without the video that multiplies the reward, the progress of skins and the counting of events.
class ResultCommonCompleteBehaviour : public ResultPanel {
public:
    struct CurrencyData {
        CurrencyType currencyType = CurrencyType::None;
        Engine::Ref<Engine::Node> showRoot;
        Engine::Ref<Engine::UiText> currencyCounter;

        void Fields(Engine::FieldVisitor& visit);
    };
    struct Data {
        Engine::Ref<Engine::Node> rootObject;
        Engine::Ref<Engine::Node> headerRootObject;
        Engine::Ref<Engine::UiText> headerIndexText;
        Engine::Ref<Engine::Node> currencyRoot;
        std::vector<Engine::Ref<Engine::Node>> currencyLines;
        std::vector<CurrencyData> currencyData;
        Engine::Ref<Engine::Button> usualRewardButton;
        Engine::Ref<Engine::UiText> usualRewardText;
        Engine::Ref<Engine::Node> gemUsualRewardIcon;
        Engine::Ref<Engine::Node> coinUsualRewardIcon;
        // The button's face without and with a reward.
        Engine::Ref<Engine::Node> usualNextButtonRoot;
        Engine::Ref<Engine::Node> currencyNextButtonRoot;

        void Fields(Engine::FieldVisitor& visit);
    };

    ResultCommonCompleteBehaviour(const Data& data, ResultScreen& resultScreen)
        : ResultPanel(resultScreen, {data.rootObject, data.headerRootObject}), data(data) {}

    void Enable() override;
    void DisableButtons() override;

protected:
    // The currency on the button; the others stand in the list.
    virtual CurrencyType BonusCurrencyType() const { return CurrencyType::Simple; }
    virtual bool WasEarnedBonusCurrency() const;
    virtual std::string UsualRewardLabel(CurrencyType type) const;
    virtual void RefreshCurrencyInfo();

private:
    void RefreshHeader();
    void RefreshCurrencyIcons();
    void UsualRewardButton_OnClick();

    const Data& data;
};

class ResultBonusCompleteBehaviour final : public ResultCommonCompleteBehaviour {
public:
    using ResultCommonCompleteBehaviour::ResultCommonCompleteBehaviour;

protected:
    CurrencyType BonusCurrencyType() const override { return CurrencyType::Premium; }
};

class ResultBossCompleteBehaviour final : public ResultCommonCompleteBehaviour {
public:
    using ResultCommonCompleteBehaviour::ResultCommonCompleteBehaviour;

protected:
    CurrencyType BonusCurrencyType() const override { return CurrencyType::Premium; }
};

}  // namespace Trazzle::Ui
