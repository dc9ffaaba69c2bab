#include "devmenu/game/UaGuiSelector.h"

#include "engine/ui/UiImage.h"
#include "game/GameServices.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerStatisticService.h"

namespace Trazzle::Ua {

static const Engine::ComponentClass<UaGuiSelector> selector("UaGuiSelector");

void UaGuiSelector::OnEnabled() {
    if (auto* image = Get<Engine::UiImage>())
        image->SetEnabled(GameServices::Instance()->PlayerStatisticService().PlayerData().IsBloodEnabled());
}

}  // namespace Trazzle::Ua
