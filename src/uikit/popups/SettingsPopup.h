#pragma once

#include "engine/ui/Button.h"
#include "uikit/core/UiBaseItem.h"

namespace Modules::UiKit {

struct PopupSettingsSettings final : IScreenSettings {
    static bool IsPrivacyPolicyAvailable();
};

// Switches for vibration, music and sounds, and the way to the privacy policy.
class SettingsPopupBase : public UiPopup {
public:
    // On while nobody keeps them.
    virtual bool IsVibrationEnabled() const;
    virtual void SetVibrationEnabled(bool value);
    virtual bool IsMusicEnabled() const;
    virtual void SetMusicEnabled(bool value);
    virtual bool IsSoundEnabled() const;
    virtual void SetSoundEnabled(bool value);

    void Initialize(Settings settings, StateEvents stateEvents) override;
    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override;
    void OnEnabled() override;

protected:
    void OnShow() override;
    void OnHide() override;

    virtual void CloseButton_OnClick();
    virtual void PrivacyButton_OnClick();
    virtual void VibrationButton_OnClick() { SetVibrationEnabled(!IsVibrationEnabled()); }
    virtual void MusicButton_OnClick() { SetMusicEnabled(!IsMusicEnabled()); }
    virtual void SoundButton_OnClick() { SetSoundEnabled(!IsSoundEnabled()); }

private:
    // Both or neither. Each operation throws std::logic_error for a half one.
    struct ButtonWithRoot {
        Engine::Ref<Engine::Button> button;
        Engine::Ref<Engine::Node> root;

        bool IsSet() const;
        void SetActiveIfSet(bool isActive) const;
        void Fields(Engine::FieldVisitor& visit) { FIELDS(button, root); }
    };
    struct Switch {
        Engine::Ref<Engine::Button> button;
        Engine::Ref<Engine::Node> enabledObject;
        Engine::Ref<Engine::Node> disabledObject;

        void Show(bool isOn) const;
    };

    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<Engine::Node> optionalButtonsRoot;
    ButtonWithRoot privacyButton;
    Switch vibration;
    Switch music;
    Switch sound;
};

}  // namespace Modules::UiKit
