#pragma once

#include "engine/render/Gradient.h"
#include "engine/render/Texture.h"
#include "engine/ui/Slider.h"
#include "engine/ui/UiImage.h"

namespace DevMenu {

// Chooses a colour by its hue, its saturation and its brightness. Each slider lies on a bar that shows what it gives.
class ColorPicker final : public Engine::Component {
public:
    // Raised whenever the colour becomes another one, by code as by the developer.
    Engine::Event<Engine::Color> OnColorChanged;

    Engine::Color CurrentColor() const { return color; }
    void SetCurrentColor(Engine::Color value);
    void SetAlpha(float value) { SetCurrentColor(color.WithAlpha(value)); }

    void OnCreated() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct Bar {
        Engine::Ref<Engine::Slider> slider;
        Engine::Ref<Engine::RawImage> picture;
        std::unique_ptr<Engine::Texture> texture;

        void Paint(const Engine::Gradient& gradient);
        void Fields(Engine::FieldVisitor& visit) { FIELDS(slider, picture); }
    };
    void Slider_OnValueChanged(float);
    void Show();

    Bar hue, saturation, brightness;
    Engine::Ref<Engine::UiImage> sample;
    Engine::Color color{0, 0, 0, 0};
    bool isShowing = false;
};

}  // namespace DevMenu
