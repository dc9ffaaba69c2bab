#pragma once

#include "apphost/host/IAppHost.h"

// Shows the door, and the doorman before it.
struct Entrance final : Modules::Vantor::IAppHostPlugin {
    Foundation::Task<> RunAsync(Modules::Vantor::IAppHost& appHost) override;
};
