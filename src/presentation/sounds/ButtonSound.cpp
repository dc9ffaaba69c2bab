/*
 * Plays a chosen sound when a button is clicked, and lets a whole branch of buttons be given one
 * key at once.
 */
#include "presentation/sounds/ButtonSound.h"

#include "engine/scene/ComponentMethods.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle::Helpers {

static const Engine::ComponentClass<ButtonSound> buttonSound("ButtonSound");
static const Engine::ComponentMethods<ButtonSound> methods{{"PlaySound", &ButtonSound::PlaySound}};
static const Engine::ComponentClass<ButtonSoundInspectorSetter> buttonSoundSetter("ButtonSoundInspectorSetter");

void ButtonSound::Fields(Engine::FieldVisitor& visit) { FIELDS(currentButton, onClickSound); }

void ButtonSound::OnCreated() {
    // An authored button wins; the component's own node is only searched when none is set.
    if (!currentButton) currentButton = Get<Engine::Button>();
    if (currentButton) currentButton->OnClick.Add(this, &ButtonSound::PlaySound);
}

void ButtonSound::PlaySound() {
    if (SoundManager* sounds = SoundManager::InstanceIfExist()) sounds->PlaySound(onClickSound);
}

void ButtonSoundInspectorSetter::SetupSoundKey() {
    for (const Engine::Button* button : Owner().GetAllBelow<Engine::Button>(true)) {
        // Reuses a component that is already there, since a second one would subscribe to the same
        // click and ask for the sound twice.
        auto* sound = button->Get<ButtonSound>();
        (sound ? *sound : button->Owner().Add<ButtonSound>()).SetupAudioKey(key);
    }
}

}  // namespace Trazzle::Helpers
