#pragma once

#include <vector>

#include "core/init/SingletonSceneActor.h"

namespace Modules::General {

// A hidden switch for an overlay in development builds: four fingers at once, the right mouse button, or a burst of
// taps in a corner. Each gesture toggles it once.
class CustomGUI final : public SingletonSceneActor<CustomGUI> {
public:
    // Draws the overlay while it is on.
    static inline Engine::Event<> OnDebugGUI;
    static bool NeedShowDebugGui() { return needShowDebugGui; }

    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override;
    void OnUpdate() override;

private:
    void NoteTap();
    void ResetTaps();
    bool IsMultipleClicksSwitchAvailable() const;

    static inline bool needShowDebugGui = false;
    static inline bool needShowDebugSwitch = false;  // a gesture is held

    bool shouldStopTouches = false;  // the game sees no input while the overlay is on
    int clicksCount = 5;
    float secondsForClicks = 2;
    Engine::Vector2 clicksRectMinRelativePosition;
    Engine::Vector2 clicksRectMaxRelativePosition;
    std::vector<double> clickTimes;
    size_t clickTimesIndex = 0;
};

}  // namespace Modules::General
