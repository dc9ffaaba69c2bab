#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/ClipPose.h"

namespace Engine {

// Moves the fields of its node and of everything below it by the state machine of a controller.
//
// A trigger stays set until a way between states uses it up. What is set takes effect in the same frame, before
// anything is drawn. While its node is inactive there is nothing to see, so the machine goes at once to where it comes
// to rest, without the events of the clips: nobody waits in vain for a state to end. A disabled one stands still.
class Animator final : public Component {
public:
    AnimatorController* Controller() const { return controller.Get(); }
    // Puts back what the former one moved, and begins anew.
    void SetController(AnimatorController* value);

    // An unknown name gives a warning.
    void SetTrigger(std::string_view name);
    void ResetTrigger(std::string_view name);
    void SetBool(std::string_view name, bool value);
    bool GetBool(std::string_view name) const;
    // In authored order.
    std::vector<std::string> TriggerNames() const;

    // Enters the state at once, whatever the ways between states.
    void Play(std::string_view state);
    // Lets time pass; without any, takes the ways that are open and shows the pose.
    void Advance(float seconds = 0);
    // Empty before the first one is entered.
    std::string_view State() const;

    // The objects authored on the states, in their order. They are this animator's own and there from the beginning.
    template <class T>
    std::vector<T*> Behaviours() {
        std::vector<T*> found;
        for (const Behaviour& each : OwnBehaviours()) {
            if (T* fitting = dynamic_cast<T*>(each.object.get())) found.push_back(fitting);
        }
        return found;
    }
    // The first one, or nothing.
    template <class T>
    T* FindBehaviour() {
        const std::vector<T*> found = Behaviours<T>();
        return found.empty() ? nullptr : found.front();
    }

    // Goes on at time scale 0.
    bool IsUnscaled() const { return isUnscaled; }
    void SetUnscaled(bool value) { isUnscaled = value; }
    // Otherwise it begins anew whenever its node was inactive.
    void SetKeepsState(bool value) { keepsState = value; }

    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

    static void Start();
    static void Stop();

private:
    struct Behaviour {
        int state;
        std::shared_ptr<StateBehaviour> object;
    };
    const std::vector<Behaviour>& OwnBehaviours();
    void Tell(int told, void (StateBehaviour::*what)(Animator&));
    uint8_t* FindTrigger(std::string_view name);
    bool IsSet(std::string_view condition) const;

    const AnimatorState* Current() const;
    const Clip* CurrentClip() const;
    bool IsOpen(const StateTransition& way, bool isPlayedOut) const;
    const StateTransition* OpenWay(bool isPlayedOut) const;
    // False when there is none to take.
    bool TakeWay(bool isPlayedOut);
    void TakeWays();
    void Enter(int next, float seconds);

    void PlayClip(float seconds);
    void CallEvents(const Clip& clip, float from, float to);
    void Call(const ClipEvent& event);
    void ShowPose();
    bool IsAtRest() const;

    // Comes back before the next picture is drawn.
    void Await();
    void Settle();
    void PlayOut();
    void Restart();

    Ref<AnimatorController> controller;
    bool isUnscaled = false;
    bool keepsState = false;

    std::vector<uint8_t> triggers;  // whether they are set, in the controller's order
    std::vector<uint8_t> bools;
    std::vector<Behaviour> behaviours;
    ClipPose pose;

    int state = -1;
    bool isEntryTold = false;
    float time = 0;
    float fade = 0;
    uint32_t changes = 0;  // of the state; callbacks may bring some
    uint32_t shownChange = 0;
    bool isStill = false;  // nothing happens until somebody sets something
    bool isAwaited = false;
};

}  // namespace Engine
