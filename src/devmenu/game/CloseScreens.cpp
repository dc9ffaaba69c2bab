#include "devmenu/game/CloseScreens.h"

#include "presentation/screens/UiScreenManager.h"
#include "uikit/core/UiManager.h"

namespace Trazzle::Ua {

// Popups lie over the screens, and stay when those go.
void CloseScreens() {
    if (const auto* manager = Modules::UiKit::UiManager::Instance()) manager->PopupManager().HideAll();
    auto* screens = Ui::UiScreenManager::Instance();
    for (int ways = 0; ways < 10 && screens->Topmost(); ++ways) screens->HideAll(true);
}

}  // namespace Trazzle::Ua
