#pragma once

#include <memory>

#include "engine/ui/UiText.h"
#include "game/player/CurrencyType.h"
#include "game/player/RealtimeTimer.h"
#include "liveops/mansion/MansionRewardPackSettings.h"
#include "presentation/screens/ScreenInterfaces.h"
#include "services/advertising/RewardedVideoButton.h"

namespace Trazzle {

// Base of the mansion's small offers: something for a video, with a countdown to the next one. It gives nothing itself,
// but says what is to be given.
class MansionVideoOffer : public Engine::Component,
                          public IButtonsHolder,
                          public IInitializable,
                          public IDeinitializable {
public:
    Engine::Event<const RewardRef&> OnShouldReceiveReward;

    void Initialize() override;
    void Deinitialize() override;
    void InitializeButtons() override { adsButton->InitializeButtons(); }
    void DeinitializeButtons() override;
    void SetEnabled(bool isShown) { root->SetActive(isShown); }

    void OnUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    using Reward = std::shared_ptr<CurrencyReward>;

    struct Video {
        const char* placement;
        const char* timerKey;
        const char* clickFx;
        bool checksAtOnce;
    };
    virtual const Video& VideoData() const = 0;
    virtual const Reward& VideoReward() const = 0;
    virtual float TimerCooldown() const = 0;
    virtual void RefreshVisual() = 0;

    static MansionRewardPackSettings& Settings();
    static std::string PlusText(const Reward& reward);
    static void PlayClick(const char* fxKey, const Engine::Component& button);

    Engine::Ref<Engine::Node> root;
    Engine::Ref<Ui::RewardedVideoButton> adsButton;
    Engine::Ref<Engine::Node> disabledRewardedVideoRoot;
    Engine::Ref<Engine::UiText> timerText;
    std::unique_ptr<RealtimeTimer> refreshTimer;

private:
    void AdsButton_OnVideoShowEnded(Modules::General::Abstraction::AdActionResultType result);

    Engine::Listening videos;  // also after it was hidden for a while
};

// Hammers, for gems or for a video.
class UiMansionHammerPropose final : public MansionVideoOffer {
public:
    void Initialize() override;
    void InitializeButtons() override;
    // Where a reward of this offer begins to fly. False for any other.
    bool TryFindReward(const RewardData& reward, Engine::Vector3& position) const;
    float TimerCooldown() const override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct UiCurrencyData {
        CurrencyType currencyType = CurrencyType::None;
        Engine::Ref<Engine::Node> root;
        Engine::Ref<Engine::UiText> text;
        Engine::Ref<Engine::Node> icon;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(currencyType, root, text, icon); }
    };

    const Video& VideoData() const override;
    const Reward& VideoReward() const override { return Settings().hammersForVideoData; }
    void RefreshVisual() override;
    void CurrencyButton_OnClick();

    Engine::Ref<Engine::Button> currencyButton;
    Engine::Ref<Engine::UiText> currencyButtonPriceText;
    UiCurrencyData forCurrencyData;
    UiCurrencyData forVideoData;
};

// Keys, once for nothing and then for videos.
class UiMansionKeysPropose final : public MansionVideoOffer {
public:
    void Initialize() override;
    void InitializeButtons() override;
    bool TryFindReward(const RewardData& reward, Engine::Vector3& position) const;
    float TimerCooldown() const override { return 0; }
    // Gives the free key without a word.
    void MarkFirstShowed();
    void ReceiveFreeKey();
    void Fields(Engine::FieldVisitor& visit) override;

private:
    const Video& VideoData() const override;
    const Reward& VideoReward() const override { return Settings().keysForVideoData; }
    void RefreshVisual() override;

    Engine::Ref<Engine::UiText> adsButtonReceiveText;
    Engine::Ref<Engine::Button> freeButton;
    Engine::Ref<Engine::UiText> freeButtonReceiveText;
    Engine::Ref<Engine::Node> rewardReceiveRoot;
};

}  // namespace Trazzle
