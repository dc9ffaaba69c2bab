/*
 * Introduces three settings types to the engine under their names, with one static object for
 * each.
 */
#include "app/UnreadSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<AdsSettings> ads("AdsSettings");
static const Engine::SettingsClass<CommonDynamicSettings> dynamic("CommonDynamicSettings");
static const Engine::SettingsClass<TransitionSettings> transition("TransitionSettings");

}  // namespace Trazzle
