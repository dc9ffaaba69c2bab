#pragma once

#include <functional>

#include "core/platform/AdvertisingRecords.h"
#include "engine/ui/Button.h"

namespace Trazzle::Ui {

// Shows the player a video for something. It is there only while there is a video for its placement, and off while its
// holder could not give what it promises; what the player gets for it is its holder's business. Its face shows a camera.
class RewardedVideoButton final : public Engine::Component {
public:
    using AdModule = Modules::General::Abstraction::AdModule;
    using AdActionResultType = Modules::General::Abstraction::AdActionResultType;

    // Once for each video that was asked for, whatever came of it.
    Engine::Event<AdActionResultType> OnVideoShowEnded;

    ~RewardedVideoButton() override;

    // The companion comes and goes with the button. With auto-refresh the button looks for videos every few seconds,
    // and more often after each further call.
    void Initialize(std::string adPlacement, AdModule module = AdModule::RewardedVideo, bool isAutoRefresh = false,
                    Engine::Node* companion = nullptr, bool checkAdReadyNow = true);
    // Who watches a video is never cheated: unless the holder can give what the button promises, none begins. Until
    // `Deinitialize`.
    void OfferOnlyWhile(std::function<bool()> canGive) { isPromiseKept = std::move(canGive); }
    // It can still be pressed.
    void Deinitialize();
    void InitializeButtons();
    void DeinitializeButtons() { clicks.End(); }

    // Shows or hides it, whatever its holder has decided before.
    void RefreshAdState();
    void CancelAdShowRequest();

    void OnUpdate() override;

    bool CanShowVideo() const;
    // From the press to the answer: whoever would leave because time is over waits for it.
    bool IsWatched() const { return isWatched; }
    const std::string& Placement() const { return placement; }
    bool AutoRefresh() const { return autoRefresh; }
    void SetAutoRefresh(bool value) { autoRefresh = value; }

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(button); }

private:
    static constexpr float SecondsBetweenChecks = 5;

    void SceneActorLifecycle_OnFixedUpdate(float deltaTime);
    void Button_OnClick();
    void HandleShown(AdActionResultType result);
    void ShowLoading(bool isLoading);

    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Node> loading;  // from the press to the answer
    Engine::Listening clicks;  // also after it was hidden for a while
    std::function<bool()> isPromiseKept;
    std::string placement;
    AdModule adModule = AdModule::None;
    bool autoRefresh = false;
    float secondsAutoRefresh = 0;
    Engine::Ref<Engine::Node> hideObject;
    Engine::Action<float> periodicCheck;
    int checksCount = 0;  // how often it is subscribed
    bool isWatched = false;
};

}  // namespace Trazzle::Ui
