#pragma once

#include <memory>

#include "presentation/screens/AnimatorScreen.h"
#include "screens/level/ResultClaimSkinBehaviour.h"
#include "screens/level/ResultCommonCompleteBehaviour.h"
#include "screens/level/ResultLoseBehaviour.h"
#include "screens/level/ResultPauseBehaviour.h"
#include "screens/level/ResultScreenState.h"

namespace Trazzle::Ui {

// What follows a level, and its pause: one of several panels, chosen when it opens.
class ResultScreen final : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::Result; }
    std::string_view IdleBeforeHideKey() const override { return AnimationKeys::ResultScreen::CommonIdleBeforeHide; }

    void OnInitialize() override;
    void Deinitialize() override;
    using AnimatorScreen::Hide;
    using AnimatorScreen::HideImmediately;
    using AnimatorScreen::Show;
    void Show() override;
    void Hide() override;
    void HideImmediately() override;

    // Hides it under the cover between two levels.
    void LoadModeHideAction();
    void SwitchState(std::string_view animationTrigger) { MainAnimator().SetTrigger(animationTrigger); }
    // Chooses the panel by what has become of the level. The animator calls it, too, on the way from one to another.
    void RefreshVisual();

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void LeaveMusic();

    ResultLoseBehaviour::Data loseData;
    ResultPauseBehaviour::Data pauseData;
    ResultClaimSkinBehaviour::Data skinData;
    ResultCommonCompleteBehaviour::Data levelCompleteData;
    float levelCompleteSoundDelay = 0;
    Engine::OrderedMap<ResultScreenState, std::shared_ptr<IResultBehaviour>> behaviours;
    bool isSuccess = false;  // or a pause, or a lost level
    Engine::Guid soundGuid;
};

}  // namespace Trazzle::Ui
