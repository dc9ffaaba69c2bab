#include "screens/level/LevelLoaderExtension.h"

#include "engine/base/Listening.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/IRateUsService.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "meta/offers/RateUsProposal.h"
#include "presentation/input/TouchManager.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/tutorials/TutorialManager.h"
#include "screens/tutorials/TutorialFingerScreens.h"

namespace Trazzle {

namespace {

// A level that has ended meanwhile does not begin to play.
void GoOn(const Engine::Action<>& onShowed) {
    const LevelState state = LevelsManager::Instance()->Level().CurrentState();
    if (LevelStateExtension::CanFinish(state, LevelResult::Complete)) onShowed();
}

// Where there is no such screen, nobody waits for it.
void ShowLevelScreen(ScreenType type, const Engine::Action<>& onShowed) {
    const auto report = [onShowed](AnimatorView&) { GoOn(onShowed); };
    if (!Ui::UiScreenManager::Instance()->ShowScreen(type, report)) onShowed();
}

void ShowIngame(const Engine::Action<>& onShowed) { ShowLevelScreen(ScreenType::Ingame, onShowed); }

// False when there is no screen for it.
bool StartTutorial(TutorialType type, ScreenType screenType, const Engine::Action<>& onShowed) {
    TutorialManager::StartTurorial(type, screenType);
    auto* screen = Ui::UiScreenManager::Instance()->LoadedScreen<AnimatorScreen>(screenType);
    if (!screen) return false;
    screen->OnShowEnd.Add(screen, [onShowed, isDone = false](AnimatorView&) mutable {
        if (!std::exchange(isDone, true)) GoOn(onShowed);
    });
    return true;
}

class EditorLevelLoader final : public ILevelLoader {
public:
    void LoadLevel(Engine::Action<> onLoaded) override { onLoaded(); }
};

// The screen of the level and, where the player draws, what helps with that.
class CommonLoader final : public ILevelLoader {
public:
    void LoadLevel(Engine::Action<> onLoaded) override {
        ShowIngame({this, [onLoaded] {
                        const bool isTaught = Context()->Mode() == GameMode::Draw &&
                                              TutorialLevelFingerScreen::FindGuide(TutorialType::Draw);
                        if (!isTaught || !StartTutorial(TutorialType::Draw, ScreenType::TutorialLevelFinger, onLoaded))
                            onLoaded();
                    }});
    }
};

class FingerTutorialLevelLoader final : public ILevelLoader {
public:
    explicit FingerTutorialLevelLoader(TutorialType tutorialType) : tutorialType(tutorialType) {}

    void LoadLevel(Engine::Action<> onLoaded) override {
        ShowIngame({this, [this, onLoaded] {
                        const bool isShown = (tutorialType == TutorialType::Draw &&
                                              StartTutorial(tutorialType, ScreenType::TutorialLevelFinger, onLoaded)) ||
                                             StartTutorial(tutorialType, ScreenType::TutorialFinger, onLoaded);
                        if (!isShown) onLoaded();
                    }});
    }

private:
    TutorialType tutorialType;
};

// The player is taught the mode before the level's own screen is there.
class TutorialLevelLoader final : public ILevelLoader {
public:
    TutorialLevelLoader(TutorialType tutorType, const Engine::Action<>& runTutorial) : tutorType(tutorType) {
        listening.To(TutorialManager::OnTutorEnded, this, &TutorialLevelLoader::HandleTutorEnded);
        runTutorial();
        TutorialManager::StartTurorial(tutorType, ScreenType::Tutorial);
    }

    void LoadLevel(Engine::Action<> onLoadedCallback) override { onLoaded = std::move(onLoadedCallback); }

private:
    void HandleTutorEnded(TutorialType type) {
        if (type != tutorType) return;
        listening.End();
        Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::Ingame);
        onLoaded();
    }

    TutorialType tutorType;
    Engine::Action<> onLoaded;
    Engine::Listening listening;
};

// Asks first what the player thinks of the game.
class RateUsLevelLoader final : public ILevelLoader {
public:
    void LoadLevel(Engine::Action<> onLoaded) override {
        const bool locksTouches = !Context()->IsBossLevel();
        if (locksTouches) TouchManager::Instance()->SetEnabled(false);
        Proposals().RateUsProposal().Propose({this, [locksTouches, onLoaded] {
                                                  if (locksTouches) TouchManager::Instance()->SetEnabled(true);
                                                  ShowIngame(onLoaded);
                                              }});
    }
};

}  // namespace

void BirdHuntLoader::LoadLevel(Engine::Action<> onLoaded) { ShowLevelScreen(ScreenType::BirdHunt, onLoaded); }

std::unique_ptr<ILevelLoader> LevelLoaderExtension::DefineLoader(const Engine::Action<>& onTutorialStart) {
    const LevelContext& context = *Context();
    if (context.IsEditor()) return std::make_unique<EditorLevelLoader>();

    const TutorialType drawing = context.IsBonusLevel() ? TutorialType::DrawBonus : TutorialType::Draw;
    const bool needsDrawing = context.IsBonusLevel() || !GameModeExtension::IsBoltwingLiveOps(context.Mode());
    if (needsDrawing && !TutorialManager::WasTutorialCompleted(drawing))
        return std::make_unique<FingerTutorialLevelLoader>(drawing);

    const TutorialType modeTutorial = TutorialManager::FindGameTutorial(context.Mode());
    if (modeTutorial != TutorialType::None && !TutorialManager::WasTutorialCompleted(modeTutorial))
        return std::make_unique<TutorialLevelLoader>(modeTutorial, onTutorialStart);

    if (GameServices::Instance()->RateUsService().IsRated()) return std::make_unique<CommonLoader>();
    return std::make_unique<RateUsLevelLoader>();
}

}  // namespace Trazzle
