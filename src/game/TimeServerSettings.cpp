/*
 * Builds the address for asking the time from the configured base, the application identifier and
 * the version.
 */
#include "game/TimeServerSettings.h"

#include "core/platform/BuildInfo.h"
#include "engine/Application.h"

namespace Trazzle {

static const Engine::SettingsClass<TimeServerSettings> timeServerSettings("TimeServerSettings");

std::string TimeServerSettings::RequestAddress() const {
    if (baseAddress.empty()) return {};
    const std::string& identifier = Modules::General::TargetSettings::ApplicationIdentifier();
    // Identifier a.b.game with version 1.2 gives build=game1.2. Without a dot, npos + 1 wraps to 0
    // and the whole identifier is used.
    return baseAddress + "/v1/info/time?build=" + identifier.substr(identifier.rfind('.') + 1) +
           Engine::Application::Version();
}

}  // namespace Trazzle
