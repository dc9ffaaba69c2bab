#pragma once

#include <string>

#include "engine/ui/Button.h"

namespace Trazzle::Helpers {

// Lets a button be heard, or, without one, an animation that calls it.
class ButtonSound final : public Engine::Component {
public:
    void SetupAudioKey(std::string key) { onClickSound = std::move(key); }
    void PlaySound();

    void Fields(Engine::FieldVisitor& visit) override;
    // The button on its own node, unless another one is authored.
    void OnCreated() override;

private:
    Engine::Ref<Engine::Button> currentButton;
    std::string onClickSound;
};

// For authors: gives all buttons from its node down the same sound.
class ButtonSoundInspectorSetter final : public Engine::Component {
public:
    void SetupSoundKey();

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(key); }

private:
    std::string key;
};

}  // namespace Trazzle::Helpers
