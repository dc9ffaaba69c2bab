/*
 * Keeps the controls of the colour scheme widget together with the present choice behind them.
 * Init connects the controls, and the handlers keep scheme, preset and property in step.
 */
#pragma once

#include "devmenu/colors/ColorSchemeStorage.h"
#include "devmenu/older/UiWidgets.h"
#include "engine/ui/Dropdown.h"

namespace DevMenu {

// Chooses presets of the older colour schemes and changes their colours. Hidden when there are no schemes.
class UIColorSchemesWidget final : public Engine::Component {
public:
    void Init(const ColorSchemeWidget& widget);
    void OnLateUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    using Scheme = ColorSchemeEditor::ColorScheme;
    using Preset = ColorSchemeEditor::ColorSchemePreset;

    void SetupSchemeControls();
    void ApplyPreset();
    void OnChangeColorScheme(int index);
    void OnChangePreset(int index);
    void OnAdapterPropertyChanged(int index);
    void OnColorChanged(Engine::Color color);
    void OnRevertPreset();

    Engine::Ref<Engine::Dropdown> schemesList, presetsList, propertiesList;
    Engine::Ref<UIColorWidget> colorWidget;
    Engine::Ref<Engine::Button> revertButton;
    Engine::Ref<Engine::RawImage> gradientImage;
    // Owns the picture that gradientImage shows, so it must stay until the image has another.
    std::unique_ptr<Engine::Texture> gradientTexture;
    std::shared_ptr<Scheme> currentScheme;
    Preset* currentPreset = nullptr;  // the scheme's
    // -1 while none is chosen, as after a change to a scheme without presets.
    int currentAdapterProperty = -1;
    Engine::Action<Engine::Color, int> onColorChangedCallback;
    // Set at the first late update, so that the start choice is made once.
    bool isFirstSchemeChosen = false;
};

}  // namespace DevMenu
