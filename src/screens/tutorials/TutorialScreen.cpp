#include "screens/tutorials/TutorialScreen.h"

#include "core/init/Scheduler.h"
#include "engine/text/Localization.h"
#include "game/IngameData.h"
#include "game/modes/GameModesInfo.h"
#include "game/types/ShooterColorType.h"
#include "levels/looks/SkelanimUtility.h"
#include "levels/targets/shooters/ShooterAnimation.h"
#include "presentation/tutorials/TutorialSettings.h"

namespace Trazzle {

using Modules::General::Scheduler;

static const Engine::ComponentClass<TutorialButton> tutorialButtonClass("TutorialButton");
static const Engine::ComponentClass<TutorialScreen> tutorialScreen("TutorialScreen");

// The button

void TutorialButton::Fields(Engine::FieldVisitor& visit) { FIELDS(okButton, buttonAnimator); }

void TutorialButton::Initialize(float enableDelay) {
    okButton->SetEnabled(false);
    buttonAnimator->Play(AnimationKeys::TutorialOkButton::Start);
    Scheduler::Instance().CallMethodWithDelay(this, {this, &TutorialButton::Show}, enableDelay);
}

void TutorialButton::Show() {
    buttonAnimator->SetTrigger(AnimationKeys::TutorialOkButton::Show);
    okButton->SetEnabled(true);
}

void TutorialButton::Deinitialize() { Scheduler::Instance().UnscheduleAllMethodForTarget(this); }

// The card

static std::string TermOf(TutorialType type) {
    switch (type) {
        case TutorialType::Shotgun:
            return "tutorial/shotgun";
        case TutorialType::Gravitygun:
            return "tutorial/gravitygun";
        case TutorialType::Portalgun:
            return "tutorial/portalgun";
        case TutorialType::BoltwingSniper:
            return "tutorial/sniper";
        default:
            return {};
    }
}

void TutorialScreen::Fields(Engine::FieldVisitor& visit) {
    AnimatorScreen::Fields(visit);
    FIELDS(description, skeletonGraphic, tutorialButton, nextButton);
}

void TutorialScreen::Initialize(TutorialType type, Engine::Action<> completeTutorialCallback) {
    const GameTutorialData* data = IngameData::Settings().tutorialSettings->FindGameData(type);
    if (!data) return;
    const std::string term = TermOf(type);
    description->SetText(term.empty() ? term : Engine::Localization::Text(term));
    skeletonGraphic->SetData(data->animationDataAsset.Get());
    skeletonGraphic->Initialize(true);
    const bool isHero = skeletonGraphic->HasAnimation(ShooterAnimation::IdleEmptyAnimation);
    WeaponType weapon;
    if (isHero && GameModesInfo::TryConvertModeToWeapon(data->mode, weapon))
        SkelanimUtility::SetShooterSkins(weapon, *skeletonGraphic, ShooterColorType::Default);
    SkelanimUtility::SafeSetAnimation(*skeletonGraphic, data->startAnimation, AnimationIndex, true);
    tutorialButton->Initialize(data->buttonEnableDelay);
    nextButtonPressedCallback = std::move(completeTutorialCallback);
}

void TutorialScreen::Show() {
    AnimatorScreen::Show();
    nextButtonPressedCallback = nullptr;
}

void TutorialScreen::Deinitialize() {
    tutorialButton->Deinitialize();
    AnimatorScreen::Deinitialize();
}

void TutorialScreen::InitializeButtons() { buttons.To(nextButton->OnClick, this, &TutorialScreen::NextButton_OnClick); }

void TutorialScreen::NextButton_OnClick() {
    Hide({this, [this](AnimatorView&) { nextButtonPressedCallback(); }});
}

}  // namespace Trazzle
