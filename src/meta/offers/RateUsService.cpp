#include "meta/offers/RateUsService.h"

#include "core/store/CustomPlayerPrefs.h"

namespace Trazzle {

void RateUsService::RateApplication() { Modules::General::CustomPlayerPrefs::SetBool("is_rated", true); }

}  // namespace Trazzle
