#include "meta/proposals/MenuLesson.h"

#include "engine/base/Clock.h"
#include "presentation/screens/EventSystemController.h"
#include "presentation/screens/UiScreenManager.h"
#include "uikit/core/UiManager.h"

namespace Trazzle {

MenuLesson::MenuLesson(const Engine::Tracked* holder, Engine::Canvas* lifted)
    : holder(holder),
      lifted(lifted),
      menu(Ui::UiScreenManager::Instance()->LoadedScreen<AnimatorScreen>(ScreenType::MainMenu)) {}

bool MenuLesson::IsCovered() const {
    const auto* popups = Modules::UiKit::UiManager::Instance();
    return Ui::UiScreenManager::Instance()->Topmost() != menu.Get() ||
           (popups && popups->PopupManager().IsAnyItemsShown());
}

float MenuLesson::Seconds() {
    const bool isCovered = IsCovered();
    if (std::exchange(wasCovered, isCovered) != isCovered) {
        EventSystemController::SetSystemEnabled(isCovered, holder);
        if (lifted) lifted->SetOverridesSorting(!isCovered);
    }
    return isCovered ? 0 : Engine::Clock::UnscaledDeltaTime();
}

}  // namespace Trazzle
