#include "core/store/CustomDebug.h"

#include "engine/Application.h"

namespace Modules::General {

bool CustomDebug::Enable() { return Engine::Application::IsDevelopmentBuild(); }

}  // namespace Modules::General
