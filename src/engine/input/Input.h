#pragma once

#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/input/KeyCode.h"

namespace Engine {

enum class TouchPhase { Began = 0, Moved = 1, Stationary = 2, Ended = 3, Canceled = 4 };
ENUM_NAMES(TouchPhase, Began, Moved, Stationary, Ended, Canceled)

struct Touch {
    int finger = 0;
    Vector2 position;  // in pixels from the lower left of the screen
    Vector2 movement;  // since the last frame
    TouchPhase phase = TouchPhase::Began;
    std::vector<Vector2> way;  // where else it was reported since the last frame, on its way to the position
};

// Fingers, keys and typed text, as they are in the running frame. The left mouse button is a finger. However fast they
// come, a press and its release are seen in different frames.
class Input {
public:
    // Those that ended are still listed in that frame.
    static const std::vector<Touch>& Touches();
    // Switched off, a finger that comes while another is there is not reported at all.
    static void SetMultiTouch(bool value);
    static bool IsMultiTouch();
    // How many lie on the screen, reported or not.
    static int FingersCount();
    // The mouse, pressed or not, or the last finger.
    static Vector2 PointerPosition();

    static bool IsHeld(KeyCode key);
    static bool IsDown(KeyCode key);  // went down in this frame
    static bool IsUp(KeyCode key);    // went up in this frame
    static bool IsAnyKeyHeld();
    // Whoever asks later in this frame sees no touch and no key.
    static void HideFrame();

    // What is typed, for whoever edits a text: characters, and keys with their repetitions. Told before the UI hears of
    // touches.
    static inline Event<const std::string&> OnText;
    static inline Event<KeyCode> OnKey;
    // The mouse wheel has turned by so many steps, upwards above zero.
    static inline Event<float> OnWheel;

    // The road on which everything comes in, for the window and for tests. Seen from the next frame on.
    static void FeedTouch(int finger, TouchPhase phase, Vector2 position);
    static void FeedMouse(Vector2 position, bool isPressed);
    // Pressed again while it is held: a repetition.
    static void FeedKey(KeyCode key, bool isPressed);
    static void FeedText(const std::string& text);
    static void FeedWheel(float steps);
    // Cancels all touches and releases all keys, as when the window loses its focus.
    static void FeedFocusLoss();

    static void Start();
    static void Stop();
};

}  // namespace Engine
