#include "meta/proposals/CurrencyProposal.h"

#include "game/Shortcuts.h"
#include "game/player/PlayerCurrencyData.h"
#include "presentation/screens/DialogPopupSettings.h"
#include "presentation/screens/UiScreenManager.h"

namespace Trazzle {

void CurrencyProposal::Propose(const Engine::Action<bool>& onProposed) {
    const bool isPaid = Currencies().TryRemoveCurrency(currencyType, price);
    if (!isPaid) ShowNotEnoughPopup(currencyType);
    onProposed(isPaid);
}

void CurrencyProposal::ShowNotEnoughPopup(CurrencyType currencyType) {
    Ui::OkPopupType popup{};
    if (Ui::DialogPopupSettings::TryGetNotEnoughPopupType(currencyType, popup))
        Ui::UiScreenManager::Instance()->ShowPopup(popup);
}

}  // namespace Trazzle
