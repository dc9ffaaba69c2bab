#pragma once

#include <memory>

#include "engine/ui/SkeletonGraphic.h"
#include "engine/ui/UiText.h"
#include "game/player/CurrencyType.h"
#include "liveops/UiLiveOpsEvent.h"
#include "screens/level/ResultPanel.h"
#include "screens/level/UiResultHappyHoursCurrencyHelper.h"
#include "services/advertising/RewardedVideoButton.h"

namespace Trazzle::Ui {

// After a won level: what it has earned, the way to the next look, and the way to the next level, with more for a
// video. Kinds of levels differ in the currency that stands on the buttons.
class ResultCommonCompleteBehaviour : public ResultPanel {
public:
    using CurrencyData = ResultCurrencyData;
    struct Data {
        Engine::Ref<Engine::Node> rootObject;
        Engine::Ref<Engine::Node> headerRootObject;
        Engine::Ref<Engine::UiText> headerIndexText;
        Engine::Ref<Engine::Node> skinBarRootObject;
        Engine::Ref<Engine::UiText> skinProgressText;
        Engine::Ref<Engine::UiImage> skinProgressFill;
        Engine::Ref<Engine::SkeletonGraphic> nextLook;  // its outline at the end of the bar
        Engine::Ref<Engine::RectTransform> figure;
        Engine::Vector2 figurePlaceAlone;  // with nothing below it
        float figureScaleAlone = 1;
        Engine::Ref<Engine::Node> currencyRoot;
        std::vector<Engine::Ref<Engine::Node>> currencyLines;
        std::vector<CurrencyData> currencyData;
        Engine::Ref<RewardedVideoButton> multiplyRewardButton;
        Engine::Ref<Engine::UiText> multiplyRewardText;
        Engine::Ref<Engine::Node> gemMultiplyRewardButtonIcon;
        Engine::Ref<Engine::Node> coinMultiplyRewardButtonIcon;
        Engine::Ref<Engine::Button> usualRewardButton;
        Engine::Ref<Engine::UiText> usualRewardText;
        Engine::Ref<Engine::Node> gemUsualRewardIcon;
        Engine::Ref<Engine::Node> coinUsualRewardIcon;
        // The button's face without and with a reward.
        Engine::Ref<Engine::Node> usualNextButtonRoot;
        Engine::Ref<Engine::Node> currencyNextButtonRoot;
        Engine::Ref<Proposal::Ui::UiLiveOpsEvent> uiHappyHoursLeague;
        Engine::Ref<Proposal::Ui::UiLiveOpsEvent> uiHappyHoursSeasonEvent;

        void Fields(Engine::FieldVisitor& visit);
    };

    ResultCommonCompleteBehaviour(const Data& data, ResultScreen& resultScreen)
        : ResultPanel(resultScreen, {data.rootObject, data.headerRootObject}), data(data) {}

    void Enable() override;
    void Disable() override;
    void DisableButtons() override;
    void Deinitialize() override;

protected:
    // The currency on the buttons; the others stand in the list.
    virtual CurrencyType BonusCurrencyType() const { return CurrencyType::Simple; }
    virtual bool WasEarnedBonusCurrency() const;
    virtual bool IsProposalSkinAvailable() const;
    virtual std::string MultipliedRewardLabel(CurrencyType type) const;
    virtual std::string UsualRewardLabel(CurrencyType type) const;
    virtual void RefreshCurrencyInfo();

private:
    bool IsCurrencyBonusAvailable() const;
    void RefreshSkinBar();
    void RunBarFill(float from, float to);
    void RefreshHeader();
    void InitializeButtons();
    void RefreshCurrencyIcons();
    // What it has earned flies to its button.
    void ShowReward();
    void FinishCounting();
    void CountHappyHours();

    void UsualRewardButton_OnClick();
    void BonusButton_OnVideoShowEnded(AdActionResultType result);
    // On to the look that was reached, or to the next level.
    void HideResult();

    const Data& data;
    std::vector<std::shared_ptr<UiResultHappyHoursCurrencyHelper>> currencyHelpers;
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

// Of the aiming event.
class ResultLiveOpsCompleteBehaviour final : public ResultCommonCompleteBehaviour {
public:
    using ResultCommonCompleteBehaviour::ResultCommonCompleteBehaviour;

protected:
    bool WasEarnedBonusCurrency() const override;
    std::string MultipliedRewardLabel(CurrencyType type) const override;
    std::string UsualRewardLabel(CurrencyType type) const override;
};

class ResultLiveOpsProposalEndCompleteBehaviour final : public ResultCommonCompleteBehaviour {
public:
    using ResultCommonCompleteBehaviour::ResultCommonCompleteBehaviour;

protected:
    bool WasEarnedBonusCurrency() const override { return false; }
    bool IsProposalSkinAvailable() const override { return false; }
};

}  // namespace Trazzle::Ui
