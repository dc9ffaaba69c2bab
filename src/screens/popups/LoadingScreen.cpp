/*
 * Keeps a transform turning for as long as the waiting screen exists. OnInitialize starts the
 * endless tween with the screen as its id, and Deinitialize kills it by that id.
 */
#include "screens/popups/LoadingScreen.h"

#include "engine/animation/Tweens.h"

namespace Trazzle::Ui {

using Engine::Tweens;

static const Engine::ComponentClass<LoadingScreen> component("LoadingScreen");

void LoadingScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(rotateParentTransform, rotateDuration);
}

void LoadingScreen::OnInitialize() {
    AnimatorScreen::OnInitialize();
    // Linear and incremental turns join without a jolt; unscaled time keeps them going while game
    // time stands still.
    Tweens::Turn(rotateParentTransform->Owner(), {0, 0, 360}, rotateDuration)
        .Ease(Engine::Ease::Linear)
        .Loops(Engine::Endless, Engine::LoopType::Incremental)
        .Unscaled()
        .Id(this);
}

void LoadingScreen::Deinitialize() {
    Tweens::Kill(this);
    AnimatorScreen::Deinitialize();
}

}  // namespace Trazzle::Ui
