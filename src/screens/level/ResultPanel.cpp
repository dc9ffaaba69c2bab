#include "screens/level/ResultPanel.h"

#include "core/ioc/Services.h"
#include "game/ICommonStatisticsService.h"
#include "game/Shortcuts.h"
#include "levels/progress/LevelContext.h"

namespace Trazzle::Ui {

using Modules::General::IAdvertisingManager;

void ResultPanel::ShowObjects(bool isShown) {
    for (const auto& object : objects) object->SetActive(isShown);
}

void ResultPanel::Disable() {
    ShowObjects(false);
    DisableButtons();
}

int ResultPanel::NumberOfLevel() {
    const LevelContext* context = Context();
    return context ? Statistics().GetLevelsFinishedCount(context->Mode()) + 1 : 1;
}

void ResultPanel::ShowInterstitial(const char* placement, IAdvertisingManager::AdCallback callback) {
    Modules::General::Services::AdvertisingManager()->TryShowAdByModule(IAdvertisingManager::AdModule::Interstitial,
                                                                        placement, std::move(callback));
}

}  // namespace Trazzle::Ui
