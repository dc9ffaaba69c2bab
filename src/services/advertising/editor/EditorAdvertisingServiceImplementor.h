#pragma once

#include <memory>

#include "services/advertising/AdvertisingService.h"
#include "services/advertising/editor/AdvertisingEditorSettings.h"

namespace Modules::Advertising {

// An advertising network that needs none: it loads after fixed delays and shows simulated advertisements. The managers
// leave it out, since no platform supports it.
class EditorAdvertisingServiceImplementor final : public IAdvertisingService {
public:
    // Throws std::invalid_argument for a kind that it cannot simulate.
    explicit EditorAdvertisingServiceImplementor(const AdvertisingEditorSettings& settings);

    std::string ServiceName() const override { return "editor"; }
    bool IsSupportedByCurrentPlatform() const override { return false; }
    bool IsAsyncInitializationEnabled() const override { return true; }
    const std::vector<IEventAds*>& SupportedAdsModules() const override { return supportedAdsModules; }
    Engine::Event<IInitializable&, General::InitializationStatus>& OnServiceInitialized() override {
        return onServiceInitialized;
    }

    void SetUserConsent(bool) override {}
    void Initialize() override;

private:
    Engine::Event<IInitializable&, General::InitializationStatus> onServiceInitialized;
    std::vector<std::unique_ptr<EventAdsImplementor>> implementors;
    std::vector<IEventAds*> supportedAdsModules;
};

}  // namespace Modules::Advertising
