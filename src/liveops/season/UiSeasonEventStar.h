#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/SkeletonGraphic.h"

namespace Trazzle {

// The pet of the season greets the player now and then, each in its own way. It is heard only once, since the player may
// want to think.
class UiSeasonEventStar final : public Engine::Component {
public:
    void OnEnabled() override {
        timeToGreeting = pause;
        wasHeard = false;
    }
    void OnUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct Greeting {
        Engine::Ref<Engine::SkeletonData> pet;
        std::string sound;
        float soundDelay = 0;                 // seconds
        Engine::Ref<Engine::Animator> shout;  // a word beside it; may be missing

        void Fields(Engine::FieldVisitor& visit) { FIELDS(pet, sound, soundDelay, shout); }
    };

    void Greet();
    void Shout();
    const Greeting* Find() const;

    Engine::Ref<Engine::SkeletonGraphic> figure;
    std::string idle;
    std::string greeting;
    float pause = 0;     // before the first one
    float interval = 0;  // from one to the next
    std::vector<Greeting> greetings;

    float timeToGreeting = 0;
    float timeToShout = -1;  // below 0: there is none to come
    bool wasHeard = false;
};

}  // namespace Trazzle
