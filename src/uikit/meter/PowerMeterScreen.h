#pragma once

#include "uikit/meter/PowerMeter3DController.h"
#include "uikit/meter/PowerMeterController.h"
#include "uikit/popups/StockPopups.h"
#include "uikit/widgets/MoneyWidget.h"
#include "uikit/widgets/RewardedVideoButtons.h"

namespace Modules::UiKit {

// Lets the player strike a strength meter three times: once for nothing, then for a video each. How often he has hit
// decides what he gets. Whoever declines a video leaves.
class PowerMeterScreenBase : public UiScreen {
public:
    void OnEnabled() override;
    void OnDisabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    // What both variants do with their settings.
    void Begin(std::shared_ptr<PowerMeterSettings> settings);
    virtual void UpdateUi(int hits);
    virtual void ShowButtons(int hits) const;
    virtual void Hide();
    virtual void PlayHitSound(int hit) const;
    // By hit, from 0 on.
    virtual std::shared_ptr<Reward> GetRewardItem(int rewardIndex) const = 0;

    virtual void PowerMeter_OnHitFinish(int hits);
    virtual void RewardTicketsPanel_OnPrepareClose();
    virtual void CloseButton_OnClick();

    const std::shared_ptr<PowerMeterService>& Service() const { return powerMeterService; }

private:
    using AdActionResultType = General::Abstraction::AdActionResultType;

    void FollowVideo(RewardedVideoAdvertisingButton& button, int hitsBefore);
    void Hit(int hitsBefore);
    void HideButtons() const { ShowButtons(-1); }

    Engine::Ref<MoneyWidget> moneyCounter;
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Button> freeHitButton;
    Engine::Ref<RewardedVideoAdvertisingButton> superHitRewardedButton;
    Engine::Ref<RewardedVideoAdvertisingButton> megaHitRewardedButton;
    std::vector<SoundSettings> hitSoundSettings;  // one for each hit
    std::vector<float> hitSoundDelays;            // may be fewer

    std::shared_ptr<PowerMeterSettings> powerMeterSettings;
    std::shared_ptr<PowerMeterService> powerMeterService;
    std::vector<Foundation::Ioc::SubscriptionToken> tokens;
    bool isOpen = false;
};

// With a machine in its canvas.
class PowerMeterScreen : public PowerMeterScreenBase {
public:
    void Initialize(Settings screenSettings, StateEvents stateEvents) override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    std::shared_ptr<Reward> GetRewardItem(int rewardIndex) const override;

private:
    Engine::Ref<PowerMeterController> powerMeterController;
};

// With a machine in space, in a room that comes and goes with the screen.
class PowerMeter3DScreen : public PowerMeterScreenBase {
public:
    void Initialize(Settings screenSettings, StateEvents stateEvents) override;
    void OnDisabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    std::shared_ptr<Reward> GetRewardItem(int rewardIndex) const override;

private:
    Engine::Ref<PowerMeter3DController> powerMeterRoomBlueprint;
    Engine::Ref<PowerMeter3DController> powerMeterController;
};

}  // namespace Modules::UiKit
