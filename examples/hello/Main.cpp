#include "engine/Application.h"
#include "engine/scene/Template.h"
#include "uikit/core/UiManager.h"
#include "uikit/popups/StockPopups.h"

using namespace Engine;
using namespace Modules::UiKit;

int main() {
    if (!Application::Start({.name = "hello", .contentFolder = TRAZZLE_CONTENT})) return 1;
    Instantiate(*Assets::Load<Node>("ui/event_system"));  // hears fingers
    Instantiate(*Assets::Load<Node>("kit/ui_manager"));   // shows screens and popups by their names

    const auto greeting = std::make_shared<PopupMessageSettings>();
    greeting->Message = "Hello!";
    greeting->HideCallback = &Application::Quit;
    UiManager::Instance()->Show(UiPopupType::Message, greeting, nullptr);

    Application::Run();
    Application::Stop();
}
