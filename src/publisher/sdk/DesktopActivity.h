#pragma once

#include <functional>

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "publisher/sdk/AndroidBridge.h"

namespace Vq {

// Stands in for the publisher's SDK on a desktop: it answers every method that the game calls, as a phone would.
// Channel and project id come from the file publisher.json in the data folder and are empty without it.
class DesktopActivity final : public IActivity {
public:
    struct Entry {
        std::string method;
        std::vector<Argument> arguments;
    };
    // Everything that was called so far, statistics included.
    static const std::vector<Entry>& Log();

    // Shows an advertisement and tells later whether it was watched. Without a presenter it is watched at once, that
    // is, in the next frame.
    using Presenter = std::function<void(const std::string& adName, Engine::Action<bool> finished)>;
    static void SetPresenter(Presenter presenter);
    // Whether there is an advertisement of that name now; without a rule there always is.
    using Readiness = std::function<bool(const std::string& adName)>;
    static void SetReadiness(Readiness readiness);
    // A rectangle in pixels from the lower left of the screen for a banner or a native message; an empty one hides it.
    static inline Engine::Event<const std::string&, const Engine::Rect&> OnPlaceAd;

    // While an advertisement covers the game, and until the key that closed it is released, nobody else may take the
    // back key.
    static bool OwnsBackKey() { return isBackKeyTaken; }
    static void SetBackKeyTaken(bool value) { isBackKeyTaken = value; }

    Result Call(const std::string& method, const std::vector<Argument>& arguments) override;

private:
    static inline bool isBackKeyTaken = false;
};

}  // namespace Vq
