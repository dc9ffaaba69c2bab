/*
 * Runs a level in which balloons rise until ten have been popped. OnUpdate counts the time down
 * and lets one rise, each balloon's click leads to Pop, and the tenth pop hides the screen.
 * Initialize resets the count, so every show begins anew.
 */
#include "LevelScreen.h"

#include "engine/animation/Tweens.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "uikit/core/UiManager.h"

using namespace Engine;

namespace Balloons {

static const ComponentClass<LevelScreen> component("Balloons.LevelScreen");

void LevelScreen::Fields(FieldVisitor& visit) {
    UiScreen::Fields(visit);
    FIELDS(balloon, sky, counter);
}

// Before each show.
void LevelScreen::Initialize(Settings settings, StateEvents stateEvents) {
    UiScreen::Initialize(std::move(settings), std::move(stateEvents));
    left = 10;
    secondsToNext = 0;
    counter->SetText(std::to_string(left));
}

void LevelScreen::OnUpdate() {
    secondsToNext -= Clock::DeltaTime();
    if (left > 0 && secondsToNext <= 0) LetOneRise();
}

void LevelScreen::LetOneRise() {
    secondsToNext = 0.6f;
    Node& risen = Instantiate(*balloon, sky.Get());
    const float x = Random::Shared().Range(-450.0f, 450.0f);
    risen.SetLocalPosition({x, -1500, 0});
    // One that reaches the top goes without changing the count, so others follow until ten are
    // popped.
    Tweens::MoveLocal(risen, {x, 1500, 0}, 4).OnComplete(&risen, [&risen] { risen.Destroy(); });
    risen.Get<Button>()->OnClick.Add(this, [this, &risen] { Pop(risen); });
}

void LevelScreen::Pop(Node& popped) {
    popped.Destroy();
    // Balloons still in the air after the tenth can be clicked, but must not count below 0 or hide
    // the screen twice.
    if (left == 0) return;
    counter->SetText(std::to_string(--left));
    if (left == 0) UiManager()->ScreenManager().HideCurrent(nullptr, nullptr);
}

}  // namespace Balloons
