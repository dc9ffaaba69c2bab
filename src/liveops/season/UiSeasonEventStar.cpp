#include "liveops/season/UiSeasonEventStar.h"

#include <algorithm>
#include <utility>

#include "engine/base/Clock.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

static const Engine::ComponentClass<UiSeasonEventStar> component("UiSeasonEventStar");

void UiSeasonEventStar::Fields(Engine::FieldVisitor& visit) {
    FIELDS(figure, idle, greeting, pause, interval, greetings);
}

void UiSeasonEventStar::OnUpdate() {
    const float seconds = Engine::Clock::DeltaTime();
    if (timeToShout >= 0 && (timeToShout -= seconds) < 0) Shout();
    if ((timeToGreeting -= seconds) < 0) Greet();
}

const UiSeasonEventStar::Greeting* UiSeasonEventStar::Find() const {
    const auto found =
        std::ranges::find(greetings, figure->Data(), [](const Greeting& each) { return each.pet.Get(); });
    return found == greetings.end() ? nullptr : &*found;
}

void UiSeasonEventStar::Greet() {
    timeToGreeting = interval;
    if (!figure->HasAnimation(greeting)) return;
    figure->State()->SetAnimation(0, greeting, false);
    figure->State()->AddAnimation(0, idle, true, 0);
    if (const Greeting* own = Find()) timeToShout = own->soundDelay;
}

void UiSeasonEventStar::Shout() {
    constexpr float volume = 0.4f;  // no louder than a button
    const Greeting* own = Find();
    if (!own) return;
    if (!std::exchange(wasHeard, true)) SoundManager::Instance()->PlayOneShot(own->sound, volume);
    if (own->shout) own->shout->SetTrigger("Show");
}

}  // namespace Trazzle
