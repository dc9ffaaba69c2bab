#pragma once

#include <algorithm>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/base/Event.h"

namespace Modules::UiKit::FlowKit {

// What a screen or popup is shown with. Each screen casts it to its own settings interface.
class IScreenSettings {
public:
    virtual ~IScreenSettings() = default;
    // Throws when one is missing that the screen cannot do without.
    virtual void RequireFunctions() const {}
};

// Names the first that is empty. The names are separated as in code.
template <class... F>
void RequireFunctions(std::string_view names, const F&... functions) {
    for (const bool isThere : {static_cast<bool>(functions)...}) {
        const size_t end = std::min(names.find(", "), names.size());
        if (!isThere) throw std::invalid_argument("the settings lack " + std::string(names.substr(0, end)));
        names.remove_prefix(std::min(end + 2, names.size()));
    }
}
// In the settings: the functions that the screen calls in any case.
#define REQUIRED_FUNCTIONS(...) \
    void RequireFunctions() const override { Modules::UiKit::FlowKit::RequireFunctions(#__VA_ARGS__, __VA_ARGS__); }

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
