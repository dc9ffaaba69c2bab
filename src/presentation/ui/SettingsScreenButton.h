#pragma once

#include <vector>

#include "engine/ui/Button.h"
#include "engine/ui/UiImage.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// A switch with a knob that slides, authored inside its screen. A click only calls back: whoever applies the setting
// tells the switch its new state.
class SettingsScreenButton final : public Engine::Listener {
public:
    struct Data {
        Engine::Ref<Engine::Graphic> graphic;
        Engine::Color enabledColor;
        Engine::Color disabledColor;

        void SetVisual(bool enabled) const;
        void Fields(Engine::FieldVisitor& visit);
    };
    struct SpritesData {
        Engine::Ref<Engine::UiImage> image;
        Engine::Ref<Engine::Sprite> enabledSprite;
        Engine::Ref<Engine::Sprite> disabledSprite;

        void SetVisual(bool isEnabled) const;
        void Fields(Engine::FieldVisitor& visit);
    };

    void Initialize();
    void Deinitialize();

    bool IsEnabledState() const { return isEnabledState; }
    // Slides when the state changes; otherwise the knob jumps to its place.
    void SetEnabled(bool enabled);
    // For clicks while it is on, or while it is off.
    void AddButtonOnClickCallback(const Engine::Action<>& callback, bool isEnabledButton) {
        CallbacksFor(isEnabledButton).Add(callback);
    }
    void RemoveButtonOnClickCallback(const Engine::Action<>& callback, bool isEnabledButton) {
        CallbacksFor(isEnabledButton).Remove(callback);
    }

    void Fields(Engine::FieldVisitor& visit);

private:
    Engine::Event<>& CallbacksFor(bool isEnabled) { return isEnabled ? enableStateCallback : disableStateCallback; }
    void Switch() { CallbacksFor(isEnabledState).Raise(); }
    void RefreshVisual(bool isImmediately);
    void MoveToggle(Engine::Vector3 place);

    Engine::Ref<Engine::Button> button;
    VectorAnimation toDisableAnimation;  // local places of the knob
    VectorAnimation toEnableAnimation;
    std::vector<Data> visualData;
    std::vector<SpritesData> spritesData;
    Engine::Ref<Engine::RectTransform> toggleRectTransform;

    Engine::Event<> enableStateCallback;
    Engine::Event<> disableStateCallback;
    bool isEnabledState = false;
};

}  // namespace Trazzle
