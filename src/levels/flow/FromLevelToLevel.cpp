#include "levels/flow/FromLevelToLevel.h"

#include "presentation/screens/UiCamera.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

namespace {

void Run(IAction* action, const Engine::Action<>& ended) {
    if (action) return action->Run(ended);
    ended();
}

}  // namespace

void FromLevelToLevel::PlayTransition(const Engine::Action<>& onShowed, const Engine::Action<>& onHided) {
    Show([onShowed, onHided] {
        onShowed();
        Hide(onHided);
    });
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ui::SWAP_SCREENS);
}

void FromLevelToLevel::Show(const Engine::Action<>& onShowed) { Run(UiCamera::Instance()->ScaleIn(), onShowed); }
void FromLevelToLevel::Hide(const Engine::Action<>& onHided) { Run(UiCamera::Instance()->ScaleOut(), onHided); }

}  // namespace Trazzle
