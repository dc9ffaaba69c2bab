#pragma once

#include "core/platform/AdvertisingRecords.h"
#include "engine/ui/Button.h"

namespace Trazzle::Ui {

// Shows the player a video for something. It is there only while there is a video for its placement; what the player
// gets for it is its holder's business.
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
    // It can still be pressed.
    void Deinitialize();
    void InitializeButtons();
    void DeinitializeButtons() { clicks.End(); }

    // Shows or hides it, whatever its holder has decided before.
    void RefreshAdState();
    void CancelAdShowRequest() { InitializeButtons(); }

    bool CanShowVideo() const;
    const std::string& Placement() const { return placement; }
    bool AutoRefresh() const { return autoRefresh; }
    void SetAutoRefresh(bool value) { autoRefresh = value; }

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(button); }

private:
    static constexpr float SecondsBetweenChecks = 5;

    void SceneActorLifecycle_OnFixedUpdate(float deltaTime);
    void Button_OnClick();
    void HandleShown(AdActionResultType result);

    Engine::Ref<Engine::Button> button;
    Engine::Listening clicks;  // also after it was hidden for a while
    std::string placement;
    AdModule adModule = AdModule::None;
    bool autoRefresh = false;
    float secondsAutoRefresh = 0;
    Engine::Ref<Engine::Node> hideObject;
    Engine::Action<float> periodicCheck;
    int checksCount = 0;  // how often it is subscribed
};

}  // namespace Trazzle::Ui
