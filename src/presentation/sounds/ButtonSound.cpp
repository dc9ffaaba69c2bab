#include "presentation/sounds/ButtonSound.h"

#include "presentation/sounds/SoundManager.h"

namespace Trazzle::Helpers {

static const Engine::ComponentClass<ButtonSound> buttonSound("ButtonSound");

void ButtonSound::Fields(Engine::FieldVisitor& visit) {
    visit("currentButton", currentButton);
    visit("onClickSound", onClickSound);
}

void ButtonSound::OnCreated() {
    if (!currentButton) currentButton = Get<Engine::Button>();
    if (currentButton) currentButton->OnClick.Add(this, &ButtonSound::PlaySound);
}

void ButtonSound::OnDestroyed() {
    if (currentButton) currentButton->OnClick.Remove(this, &ButtonSound::PlaySound);
}

void ButtonSound::PlaySound() {
    if (SoundManager* sounds = SoundManager::InstanceIfExist()) sounds->PlaySound(onClickSound);
}

}  // namespace Trazzle::Helpers
