#include "engine/input/Input.h"

#include <SDL.h>

#include "engine/base/Contains.h"
#include "engine/base/Log.h"
#include "engine/render/Graphics.h"
#include "engine/render/Window.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {

namespace {

constexpr int mouse = 0;

struct TouchReport {
    int finger;
    TouchPhase phase;
    Vector2 position;
};
struct KeyReport {
    KeyCode key;
    bool isPressed;
};
struct Typed {
    KeyCode key;  // None: a text
    std::string text;
};

struct State {
    // What came in and no frame has seen yet.
    std::vector<TouchReport> touchReports;
    std::vector<KeyReport> keyReports;
    std::vector<Typed> typed;
    float wheel = 0;
    std::vector<int> fingersDown;
    std::vector<KeyCode> keysDown;
    // The system's numbers of real fingers; their places here are ours.
    std::vector<std::optional<SDL_FingerID>> fingerIds;

    // The running frame.
    std::vector<Touch> touches;
    std::vector<KeyCode> held, down, up;
    Vector2 pointer;
    bool isMultiTouch = true;
    bool isHidden = false;
};
State state;

bool IsOver(const Touch& touch) { return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Canceled; }

Touch* Find(int finger) {
    for (Touch& touch : state.touches) {
        if (touch.finger == finger) return &touch;
    }
    return nullptr;
}

// False when the report has to wait for the next frame: each touch begins or ends at most once in one.
bool Take(const TouchReport& report) {
    Touch* touch = Find(report.finger);
    if (report.phase == TouchPhase::Began) {
        if (touch) return false;
        if (state.isMultiTouch || state.touches.empty())
            state.touches.push_back({report.finger, report.position, {}, report.phase});
        return true;
    }
    if (!touch) return true;
    if (touch->phase == TouchPhase::Began || IsOver(*touch)) return false;
    if (touch->phase == TouchPhase::Moved) touch->way.push_back(touch->position);
    touch->phase = report.phase;
    if (report.phase == TouchPhase::Canceled) return true;
    touch->movement += report.position - touch->position;
    touch->position = report.position;
    return true;
}

void UpdateTouches() {
    std::erase_if(state.touches, IsOver);
    for (Touch& touch : state.touches) {
        touch.phase = TouchPhase::Stationary;
        touch.movement = {};
        touch.way.clear();
    }
    std::erase_if(state.touchReports, Take);
    for (const Touch& touch : state.touches) {
        if (touch.phase != TouchPhase::Stationary) state.pointer = touch.position;
    }
}

bool TakeKey(const KeyReport& report) {
    if (Contains(state.down, report.key) || Contains(state.up, report.key)) return false;
    if (report.isPressed) {
        state.held.push_back(report.key);
        state.down.push_back(report.key);
    } else {
        std::erase(state.held, report.key);
        state.up.push_back(report.key);
    }
    return true;
}

void UpdateKeys() {
    state.down.clear();
    state.up.clear();
    std::erase_if(state.keyReports, TakeKey);
}

void TellTyped() {
    if (state.typed.empty()) return;
    for (const Typed& typed : std::exchange(state.typed, {})) {
        Guarded("OnText",
                [&] { typed.key == KeyCode::None ? Input::OnText.Raise(typed.text) : Input::OnKey.Raise(typed.key); });
    }
}

void TellWheel() {
    const float steps = std::exchange(state.wheel, 0.0f);
    if (steps != 0) Guarded("OnWheel", [steps] { Input::OnWheel.Raise(steps); });
}

void Update(float) {
    state.isHidden = false;
    UpdateTouches();
    UpdateKeys();
    TellTyped();
    TellWheel();
}

Vector2 FromTopLeft(float x, float y) { return {x, static_cast<float>(Graphics::Height()) - 1 - y}; }

// The place in the list is our number of the finger.
int FingerOf(SDL_FingerID id) {
    auto place = std::find(state.fingerIds.begin(), state.fingerIds.end(), std::optional(id));
    if (place == state.fingerIds.end()) place = std::find(state.fingerIds.begin(), state.fingerIds.end(), std::nullopt);
    if (place == state.fingerIds.end()) place = state.fingerIds.insert(place, std::nullopt);
    *place = id;
    return static_cast<int>(place - state.fingerIds.begin());
}

void HandleFinger(const SDL_TouchFingerEvent& event) {
    const auto width = static_cast<float>(Graphics::Width()), height = static_cast<float>(Graphics::Height());
    const int finger = FingerOf(event.fingerId);
    const TouchPhase phase = event.type == SDL_FINGERDOWN ? TouchPhase::Began
                             : event.type == SDL_FINGERUP ? TouchPhase::Ended
                                                          : TouchPhase::Moved;
    Input::FeedTouch(finger, phase, FromTopLeft(event.x * width, event.y * height));
    if (phase == TouchPhase::Ended) state.fingerIds[static_cast<size_t>(finger)] = std::nullopt;
}

void Handle(const SDL_Event& event) {
    // Fingers also come as a mouse, which is passed over.
    switch (event.type) {
        case SDL_MOUSEMOTION:
            if (event.motion.which != SDL_TOUCH_MOUSEID)
                Input::FeedMouse(FromTopLeft(static_cast<float>(event.motion.x), static_cast<float>(event.motion.y)),
                                 Contains(state.fingersDown, mouse));
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            if (event.button.which != SDL_TOUCH_MOUSEID && event.button.button == SDL_BUTTON_LEFT)
                Input::FeedMouse(FromTopLeft(static_cast<float>(event.button.x), static_cast<float>(event.button.y)),
                                 event.type == SDL_MOUSEBUTTONDOWN);
            if (event.button.button == SDL_BUTTON_RIGHT)
                Input::FeedKey(KeyCode::RightMouse, event.type == SDL_MOUSEBUTTONDOWN);
            break;
        case SDL_MOUSEWHEEL:
            Input::FeedWheel(event.wheel.preciseY);
            break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP:
            HandleFinger(event.tfinger);
            break;
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            Input::FeedKey(static_cast<KeyCode>(event.key.keysym.sym), event.type == SDL_KEYDOWN);
            break;
        case SDL_TEXTINPUT:
            Input::FeedText(event.text.text);
            break;
        default:
            break;
    }
}

void HandleFocus(bool hasFocus) {
    if (!hasFocus) Input::FeedFocusLoss();
}

}  // namespace

const std::vector<Touch>& Input::Touches() {
    static const std::vector<Touch> none;
    return state.isHidden ? none : state.touches;
}
void Input::SetMultiTouch(bool value) { state.isMultiTouch = value; }
bool Input::IsMultiTouch() { return state.isMultiTouch; }
int Input::FingersCount() { return state.isHidden ? 0 : static_cast<int>(state.fingersDown.size()); }
Vector2 Input::PointerPosition() { return state.pointer; }

bool Input::IsHeld(KeyCode key) { return !state.isHidden && Contains(state.held, key); }
bool Input::IsDown(KeyCode key) { return !state.isHidden && Contains(state.down, key); }
bool Input::IsUp(KeyCode key) { return !state.isHidden && Contains(state.up, key); }
bool Input::IsAnyKeyHeld() { return !state.isHidden && !state.held.empty(); }
void Input::HideFrame() { state.isHidden = true; }

void Input::FeedTouch(int finger, TouchPhase phase, Vector2 position) {
    const bool wasDown = Contains(state.fingersDown, finger);
    if (wasDown == (phase == TouchPhase::Began)) return;
    if (phase == TouchPhase::Began) state.fingersDown.push_back(finger);
    if (phase == TouchPhase::Ended || phase == TouchPhase::Canceled) std::erase(state.fingersDown, finger);
    state.touchReports.push_back({finger, phase, position});
}

void Input::FeedMouse(Vector2 position, bool isPressed) {
    const bool wasPressed = Contains(state.fingersDown, mouse);
    state.pointer = position;
    FeedTouch(mouse,
              wasPressed == isPressed ? TouchPhase::Moved
              : isPressed             ? TouchPhase::Began
                                      : TouchPhase::Ended,
              position);
}

void Input::FeedKey(KeyCode key, bool isPressed) {
    if (isPressed) state.typed.push_back({key, {}});
    if (Contains(state.keysDown, key) == isPressed) return;
    if (isPressed) {
        state.keysDown.push_back(key);
    } else {
        std::erase(state.keysDown, key);
    }
    state.keyReports.push_back({key, isPressed});
}

void Input::FeedText(const std::string& text) { state.typed.push_back({KeyCode::None, text}); }
void Input::FeedWheel(float steps) { state.wheel += steps; }

void Input::FeedFocusLoss() {
    for (const int finger : std::exchange(state.fingersDown, {}))
        state.touchReports.push_back({finger, TouchPhase::Canceled, {}});
    for (const KeyCode key : std::exchange(state.keysDown, {})) state.keyReports.push_back({key, false});
    state.fingerIds.clear();
}

void Input::Start() {
    state = {};
    Window::OnEvent.Add(&Handle);
    Window::OnFocus.Add(&HandleFocus);
    FrameLoop::At(Phase::Input).Add(&Update);
}

void Input::Stop() {
    FrameLoop::At(Phase::Input).Remove(&Update);
    Window::OnFocus.Remove(&HandleFocus);
    Window::OnEvent.Remove(&Handle);
}

}  // namespace Engine
