#include "levels/flow/FromLevelToLevel.h"

#include "levels/flow/LevelsManager.h"
#include "presentation/screens/UiCamera.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

namespace {

void Run(IAction* action, const Engine::Action<>& ended) {
    if (action) return action->Run(ended);
    ended();
}

void Play(bool isTitled, const Engine::Action<>& onShowed, const Engine::Action<>& onHided) {
    const auto* creator = UiCamera::Instance()->SkullCreator();
    const AnimatorView* cover = creator ? creator->CreatedObject() : nullptr;
    if (Engine::Node* title = cover ? cover->Owner().Find("Title") : nullptr) title->SetActive(isTitled);
    FromLevelToLevel::Show([onShowed, onHided] {
        onShowed();
        FromLevelToLevel::Hide(onHided);
    });
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ui::SWAP_SCREENS);
}

}  // namespace

void FromLevelToLevel::PlayTransition(const Engine::Action<>& onShowed, const Engine::Action<>& onHided) {
    Play(true, onShowed, onHided);
}

void FromLevelToLevel::PlayStageTransition(const Engine::Action<>& onShowed) { Play(false, onShowed, nullptr); }

void FromLevelToLevel::PlayToMenu() {
    PlayTransition([] {
        Ui::UiScreenManager::Instance()->HideAll();
        LevelsManager::Instance()->OpenMenu();
    });
}

void FromLevelToLevel::Show(const Engine::Action<>& onShowed) { Run(UiCamera::Instance()->ScaleIn(), onShowed); }
void FromLevelToLevel::Hide(const Engine::Action<>& onHided) { Run(UiCamera::Instance()->ScaleOut(), onHided); }

}  // namespace Trazzle
