#include "devmenu/game/UaGuiSelector.h"

#include "engine/ui/UiImage.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"

namespace Trazzle::Ua {

static const Engine::ComponentClass<UaGuiSelector> selector("UaGuiSelector");

void UaGuiSelector::OnEnabled() {
    if (auto* image = Get<Engine::UiImage>()) image->SetEnabled(Player().IsBloodEnabled());
}

}  // namespace Trazzle::Ua
