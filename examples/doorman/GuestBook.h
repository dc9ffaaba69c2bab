#pragma once

#include "apphost/host/IAppHost.h"

// Counts the visits, those of earlier runs, too.
struct GuestBook final : Engine::Tracked {
    int NoteVisit();
};

// Brings the guest book. It stands above the entrance, which opens when the book is there.
struct Reception final : Modules::Vantor::IAppHostPlugin {
    Modules::Vantor::AppHostLayer Layer() const override { return Modules::Vantor::AppHostLayer::PreApplication; }
    Foundation::Task<> ConfigureAsync(Modules::Vantor::IAppHost& appHost) override;
};
