#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiText.h"
#include "game/ForceMeterEvents.h"
#include "levels/looks/IdleEffect.h"
#include "meta/rewards/RewardReceiveScreen.h"
#include "meta/strength/ForcemeterRewardElement.h"
#include "services/advertising/RewardedVideoButton.h"

namespace Trazzle {

class ForceMeterUiSettings;

// Lets the player strike the strength meter, and gives him what he reaches: the first time for nothing, then for a
// video each. A game that is itself a reward gives everything for one strike.
class ForceMeterScreen final : public RewardReceiveScreen, public ForceMeterScreenEvents {
public:
    static inline Engine::Event<const Rewards&> OnRewardSetted;  // by slot

    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::ForceMeter; }
    void SetReward(const Rewards& rewards);

    void OnInitialize() override;
    void Deinitialize() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;
    void Show() override;
    void Hide() override;
    void HideImmediately() override;

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Engine::Vector3 GetCurrencyStartPosition(const RewardData& reward) const override;

private:
    using Elements = std::vector<Engine::Ref<ForcemeterRewardElement>>;

    static bool IsRewardDataScene();
    RewardRef NextRewardDataToReceive() const;
    // The next one to be reached.
    int ActualStageIndex() const;

    void HitButton_OnClick();
    void HitVideoButton_OnVideoShowEnded(Modules::General::Abstraction::AdActionResultType result);
    void Strike();
    void Forcemeter_OnShouldApplyReward(int stage);
    void Forcemeter_OnProgressFinishFill(int stage);
    void GiveLast(const RewardRef& reward);
    void GiveAll();
    void GiveOwed();
    void LockInput(bool value);

    void RefreshHitButton(int stage);
    void RefreshLabel(int stage);
    void FadeHitButton(bool isShown);
    void FadeNextButton(bool isShown);
    void StopSceneEffects();

    Engine::Ref<Engine::UiText> skipText;
    Engine::Ref<Engine::CanvasGroup> skipRoot;  // what fades in with the text
    Engine::Ref<Engine::Button> nextButton;
    Engine::Ref<Engine::Button> hitButton;
    Engine::Ref<Ui::RewardedVideoButton> hitVideoButton;  // takes over after the first strike
    Engine::Ref<Engine::CanvasGroup> hitButtonCanvasGroup;
    Engine::Ref<Engine::Node> adsIcon;
    Engine::Ref<Engine::Animator> hitButtonAnimator;
    Engine::Ref<Engine::UiText> hitButtonText;
    IdleEffect hitButtonIdleEffect;
    FactorAnimation hitButtonBackAnimation;
    std::vector<IdleEffect> rewardDataSceneIdleEffects;

    Rewards currentReward;
    Rewards restRewardToReceive;
    Rewards owed;  // won, and not the player's yet
    Elements elements;
    Engine::Ref<ForceMeterUiSettings> uiSettings;
    Engine::Listening scene;
    Engine::Listening firstHit;
    bool isForVideo = false;
    bool wasVideoShown = false;
};

}  // namespace Trazzle
