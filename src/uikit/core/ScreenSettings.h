#pragma once

#include <string>

#include "engine/base/Event.h"

namespace Modules::UiKit::FlowKit {

// What a screen or popup is shown with. Each screen casts it to its own settings interface.
class IScreenSettings {
public:
    virtual ~IScreenSettings() = default;
};

// For screens that offer a rewarded video.
class IAdvertisedScreenSettings : public virtual IScreenSettings {
public:
    virtual std::string Placement() const = 0;
};

// Through this a screen tells whoever has opened it that it begins to show and to hide.
class IScreenStateEvents {
public:
    virtual ~IScreenStateEvents() = default;
    virtual Engine::Event<>& OnShow() = 0;
    virtual Engine::Event<>& OnHide() = 0;
    virtual void Show() = 0;
    virtual void Hide() = 0;
};

class ScreenStateEvents final : public Engine::Tracked, public IScreenStateEvents {
public:
    Engine::Event<>& OnShow() override { return onShow; }
    Engine::Event<>& OnHide() override { return onHide; }
    void Show() override { onShow.Raise(); }
    void Hide() override { onHide.Raise(); }

private:
    Engine::Event<> onShow;
    Engine::Event<> onHide;
};

}  // namespace Modules::UiKit::FlowKit

namespace Modules::UiKit {

using FlowKit::IAdvertisedScreenSettings;
using FlowKit::IScreenSettings;
using FlowKit::IScreenStateEvents;
using FlowKit::ScreenStateEvents;

}  // namespace Modules::UiKit
