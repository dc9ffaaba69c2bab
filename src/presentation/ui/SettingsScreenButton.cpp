/*
 * Shows a switch with two states: tints and pictures change at once, while the knob slides along
 * the animation of the new state or jumps to its end. Initialize draws the current state and
 * starts listening to the button; Deinitialize ends the listening and a slide still under way.
 */
#include "presentation/ui/SettingsScreenButton.h"

namespace Trazzle {

void SettingsScreenButton::Data::SetVisual(bool enabled) const {
    graphic->SetTint(enabled ? enabledColor : disabledColor);
}

void SettingsScreenButton::Data::Fields(Engine::FieldVisitor& visit) { FIELDS(graphic, enabledColor, disabledColor); }

void SettingsScreenButton::SpritesData::SetVisual(bool isEnabled) const {
    image->SetPicture(isEnabled ? enabledSprite.Get() : disabledSprite.Get());
    // The two sprites may differ in size, so this has to follow the change of picture.
    image->SetNativeSize();
}

void SettingsScreenButton::SpritesData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(image, enabledSprite, disabledSprite);
}

void SettingsScreenButton::Fields(Engine::FieldVisitor& visit) {
    FIELDS(button, toDisableAnimation, toEnableAnimation, visualData, spritesData, toggleRectTransform);
}

void SettingsScreenButton::Initialize() {
    RefreshVisual(true);
    listening.To(button->OnClick, this, &SettingsScreenButton::Switch);
}

void SettingsScreenButton::Deinitialize() {
    StopListening();
    Engine::Tweens::Kill(this);
}

void SettingsScreenButton::SetEnabled(bool enabled) {
    const bool hasChanged = std::exchange(isEnabledState, enabled) != enabled;
    // Setting the same state again during a slide also puts the knob at its end place.
    RefreshVisual(!hasChanged);
}

void SettingsScreenButton::RefreshVisual(bool isImmediately) {
    for (const Data& data : visualData) data.SetVisual(isEnabledState);
    for (const SpritesData& data : spritesData) data.SetVisual(isEnabledState);
    const VectorAnimation& animation = isEnabledState ? toEnableAnimation : toDisableAnimation;
    // An earlier slide has to end first, or it would go on moving the knob after the jump or
    // against the new slide.
    Engine::Tweens::Complete(this);
    if (isImmediately) {
        MoveToggle(animation.endValue);
    } else {
        animation.Play({this, &SettingsScreenButton::MoveToggle}, this);
    }
}

void SettingsScreenButton::MoveToggle(Engine::Vector3 place) {
    if (toggleRectTransform) toggleRectTransform->Owner().SetLocalPosition(place);
}

}  // namespace Trazzle
