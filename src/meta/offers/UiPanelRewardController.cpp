#include "meta/offers/UiPanelRewardController.h"

#include "core/store/CustomPlayerPrefs.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;

int UiPanelRewardController::ShowsCount() const { return CustomPlayerPrefs::GetInt(showCountsKey); }
void UiPanelRewardController::SetShowsCount(int value) { CustomPlayerPrefs::SetInt(showCountsKey, value); }

}  // namespace Trazzle
