/*
 * Keeps the reward, the state and the ad placement of one offer, and announces when the player
 * takes it. A free click and a watched video both pass through ReceiveReward, which raises
 * OnShouldReceive with the way it was taken. Derived classes can step in at each stage: the
 * source, the receiving or the visuals.
 */
#pragma once

#include "meta/rewards/RewardData.h"
#include "presentation/screens/ScreenInterfaces.h"
#include "publisher/AD.h"
#include "services/advertising/RewardedVideoButton.h"

namespace Trazzle {

// A place that offers one reward: for nothing, for a video, or for its price.
class UiRewardElement : public Engine::Component, public IDeinitializable, public IButtonsHolder {
public:
    // The numbers differ from those of RecievePlacement: ForCurrency is 4 here and 3 there, so the
    // two must not be cast into each other.
    enum class State { None = 0, Free = 1, ForVideo = 2, Received = 3, ForCurrency = 4 };
    enum class RecievePlacement { None = 0, Free = 1, ForVideo = 2, ForCurrency = 3 };

    // The player has taken it; whoever shows it gives the reward.
    Engine::Event<UiRewardElement&, RecievePlacement> OnShouldReceive;

    // Just stores the reward. The visuals that depend on its type follow with the next SetState or
    // RefreshVisual.
    virtual void Initialize(const RewardRef& reward) { rewardData = reward; }
    void Deinitialize() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;
    // A place for a video is gone while there is none, unless it is one of several boxes.
    void InitializeVideoButton();
    void InitializeVideoButton(const std::string& placement);

    const RewardRef& RewardData() const { return rewardData; }
    const std::string& AdsPlacement() const { return adsPlacement; }
    void SetAdsPlacement(std::string value) { adsPlacement = std::move(value); }
    State CurrentState() const { return currentState; }
    // Refreshes the visuals even when the state stays the same.
    void SetState(State state);
    bool IsReceived() const { return currentState == State::Received; }
    bool IsForVideo() const { return currentState == State::ForVideo; }
    bool IsForCurrency() const { return currentState == State::ForCurrency; }

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    static constexpr const char* CurrencyFormat = "+{0}";
    // InitializeVideoButton compares the placement with this one, and then passes no companion
    // node to the video button.
    static constexpr const char* BoxPlacement = Qe::AdNames::Video_ResultFreeBox;

    virtual void RefreshVisual();
    // Does not change the state: the element looks as before until someone calls SetState. The two
    // methods below pass Free and ForVideo, while ForCurrency is left to derived classes.
    virtual void ReceiveReward(RecievePlacement placement) { OnShouldReceive.Raise(*this, placement); }
    virtual void OnFreeReceived() { ReceiveReward(RecievePlacement::Free); }
    virtual void OnReceivedFromVideo() { ReceiveReward(RecievePlacement::ForVideo); }

private:
    using AdActionResultType = Ui::RewardedVideoButton::AdActionResultType;

    // Shown when its type equals that of the reward, whatever the state is.
    struct ReceivedVisual {
        RewardType rewardType = RewardType::None;
        Engine::Ref<Engine::Node> root;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(rewardType, root); }
    };
    // Several entries may name the same state; all of them are shown together.
    struct StateVisual {
        State state = State::None;
        Engine::Ref<Engine::Node> root;

        void Fields(Engine::FieldVisitor& visit);
    };

    void VideoButton_OnVideoShowEnded(AdActionResultType result);

    Engine::Ref<Engine::Button> receiveButton;
    Engine::Ref<Ui::RewardedVideoButton> videoButton;
    std::vector<ReceivedVisual> receivedVisuals;
    std::vector<StateVisual> stateVisuals;
    State currentState = State::None;
    RewardRef rewardData;
    std::string adsPlacement;
    Engine::Listening videos;  // also while the place itself is gone
};
ENUM_NAMES(UiRewardElement::State, None, Free, ForVideo, Received, ForCurrency)

}  // namespace Trazzle
