/*
 * Plays a rewarded video at the given placement and turns its result into a yes or no for the
 * caller, with a popup when none was available or the player skipped it.
 */
#include "meta/proposals/VideoProposal.h"

#include "core/ioc/Services.h"
#include "presentation/screens/DialogPopupSettings.h"
#include "presentation/screens/UiScreenManager.h"
#include "services/advertising/IAdvertisingManager.h"

namespace Trazzle {

void RewardVideoImplementation::Propose(const Engine::Action<bool>& onProposed) {
    using Result = Modules::General::IAdvertisingManager::AdActionResultType;
    // Holds its own copy of the callback, since the ad may end after Propose has returned.
    const auto onShown = [onProposed](Result result) {
        if (result == Result::NotAvailable) Ui::UiScreenManager::Instance()->ShowPopup(Ui::OkPopupType::NoVideo);
        if (result == Result::Skip) Ui::UiScreenManager::Instance()->ShowPopup(Ui::OkPopupType::NotCompleteVideo);
        onProposed(result == Result::Success);
    };
    Modules::General::Services::AdvertisingManager()->TryShowAdByModule(
        Modules::General::IAdvertisingManager::AdModule::RewardedVideo, placement, onShown);
}

}  // namespace Trazzle
