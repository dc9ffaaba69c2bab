#pragma once

#include <optional>

#include "core/init/SingletonSceneActor.h"
#include "engine/input/Input.h"
#include "game/ManagerInterfaces.h"

namespace Trazzle {

// Turns touches into one logical touch at a time for whoever plays a level: only what happens on the in-level screen
// and beside its buttons counts. Positions are in pixels of the window.
class TouchManager final : public Modules::General::SingletonSceneActor<TouchManager>, public IInitializable {
public:
    // Any touch, wherever it lands.
    static inline Engine::Event<> OnBeganTouchAnywhere;
    static inline Engine::Event<> OnEndTouchAnywhere;
    // The polling was switched on or off.
    static inline Engine::Event<bool> OnSwitch;

    // A finger came down where it counts.
    static inline Engine::Event<Engine::Vector2> OnFirstTouch;
    // The logical touch; it may also begin when a finger slides off a button.
    static inline Engine::Event<Engine::Vector2> OnBegan;
    static inline Engine::Event<Engine::Vector2> OnMove;
    // False when it ended over a button or another screen, or was cancelled.
    static inline Engine::Event<bool, Engine::Vector2> OnEnded;
    // After every report, whatever became of it.
    static inline Engine::Event<Engine::TouchPhase> OnTouchPhase;

    void Initialize() override;

    // Whether touches are polled; stands in place of the component's own switch.
    bool IsEnabled() const { return isEnabled; }
    void SetEnabled(bool value);
    // For what lay over the level until the finger moved: the logical touch begins where the finger came down.
    void BeginLate(Engine::Vector2 pressPosition);

private:
    void Poll(float);
    void HandlePress(Engine::Vector2 place);
    void Handle(const Engine::Touch& touch);
    void Begin(Engine::Vector2 position, bool isTouchable);
    void Continue(Engine::Vector2 position);
    void End(bool isSuccess, Engine::Vector2 position);

    bool isEnabled = false;
    bool isBegan = false;
    bool isBeganAnywhere = false;
    struct SecondTap {
        Engine::Vector2 place;
        double begunAt;
    };
    std::optional<SecondTap> secondTap;  // of a double one, until the finger moves or stays
};

}  // namespace Trazzle
