/*
 * Lets the developer pick a colour scheme, one of its presets and one colour of that preset, and
 * edits that colour in place. The choices cascade: a new scheme resets preset and property, and a
 * new preset resets the property. Init only fills the list of schemes and connects the controls;
 * the first scheme is chosen at the first late update.
 */
#include "devmenu/older/ColorSchemesWidget.h"

#include "devmenu/controls/ShaderUtils.h"

namespace DevMenu {

using ColorSchemeEditor::ColorSchemeStorage;

static const Engine::ComponentClass<UIColorSchemesWidget> widgetClass("UIColorSchemesWidget");

void UIColorSchemesWidget::Init(const ColorSchemeWidget& widget) {
    Texts names;
    for (const auto& scheme : ColorSchemeStorage::Instance().schemes) names.push_back(scheme->SchemeName());
    if (names.empty()) return Owner().SetActive(false);
    for (const auto& list : {presetsList, propertiesList}) list->SetOptions({});
    schemesList->SetOptions(names);
    schemesList->OnValueChanged.Add(this, &UIColorSchemesWidget::OnChangeColorScheme);
    presetsList->OnValueChanged.Add(this, &UIColorSchemesWidget::OnChangePreset);
    propertiesList->OnValueChanged.Add(this, &UIColorSchemesWidget::OnAdapterPropertyChanged);
    revertButton->OnClick.Add(this, &UIColorSchemesWidget::OnRevertPreset);
    onColorChangedCallback = widget.OnChange;
    colorWidget->Init(ColorWidget("", Engine::Color(), {this, &UIColorSchemesWidget::OnColorChanged}));
}

// What the first scheme colours may have come after the menu.
void UIColorSchemesWidget::OnLateUpdate() {
    // std::exchange sets the flag and returns its old value, so the rest runs on the first call
    // only.
    if (std::exchange(isFirstSchemeChosen, true)) return;
    OnChangeColorScheme(0);
    if (!currentScheme->Presets().empty()) OnChangePreset(0);
}

void UIColorSchemesWidget::OnChangeColorScheme(int index) {
    const auto& schemes = ColorSchemeStorage::Instance().schemes;
    if (index < 0 || index >= static_cast<int>(schemes.size())) return;
    currentScheme = schemes[static_cast<size_t>(index)];
    SetupSchemeControls();
    // A scheme without presets has nothing to apply; SetupSchemeControls has then left the pointer
    // null.
    if (!currentPreset) return;
    ApplyPreset();
}

void UIColorSchemesWidget::SetupSchemeControls() {
    Texts aliases;
    for (const Preset& preset : currentScheme->Presets()) aliases.push_back(preset.PresetAlias);
    // Points into the scheme's own presets, so an edit changes the scheme itself, and
    // currentScheme keeps it alive by sharing ownership. It has to be set anew whenever the scheme
    // changes.
    currentPreset = aliases.empty() ? nullptr : &currentScheme->Presets().front();
    currentAdapterProperty = -1;
    presetsList->SetOptions(aliases);
    presetsList->SetValue(0);
    // A choice of one is no choice: with a single preset 1 > 1 is false and the list is hidden,
    // though that preset is still applied.
    presetsList->Owner().SetActive(aliases.size() > 1);

    const ColorSchemeEditor::IColorAccess* access = currentScheme->ColorAccess();
    const bool hasProperties = access && currentPreset && access->ColorsCount() > 0;
    propertiesList->Owner().SetActive(hasProperties);
    if (hasProperties) {
        Texts properties;
        for (int i = 0; i < access->ColorsCount(); ++i) properties.push_back(access->GetColorFieldNameByIndex(i));
        propertiesList->SetOptions(properties);
        propertiesList->SetValue(0);
        OnAdapterPropertyChanged(0);
    }
    gradientImage->Owner().SetActive(currentScheme->IsNeedDrawGradient());
}

void UIColorSchemesWidget::ApplyPreset() {
    currentScheme->Apply(*currentPreset);
    if (!currentScheme->IsNeedDrawGradient()) return;
    auto texture = ColorSchemeEditor::ShaderUtils::GenerateTextureFromGradient(currentPreset->gradient, 256, 8);
    // The image gets the new texture before the assignment below frees the old one, so it isn't
    // left pointing at a destroyed texture.
    gradientImage->SetPicture(texture.get());
    gradientTexture = std::move(texture);
}

void UIColorSchemesWidget::OnChangePreset(int index) {
    if (!currentScheme || index < 0 || index >= static_cast<int>(currentScheme->Presets().size())) return;
    currentPreset = &currentScheme->Presets()[static_cast<size_t>(index)];
    propertiesList->SetValue(0);
    ApplyPreset();
    OnAdapterPropertyChanged(0);
}

void UIColorSchemesWidget::OnAdapterPropertyChanged(int index) {
    const ColorSchemeEditor::IColorAccess* access = currentScheme ? currentScheme->ColorAccess() : nullptr;
    currentAdapterProperty = index;
    colorWidget->SetLabel(access ? access->GetColorFieldNameByIndex(index) : "");
    // A negative index becomes a huge number in the cast, so the one comparison below turns away
    // both ends: with 3 colours, -1 and 3 are refused alike.
    const auto place = static_cast<size_t>(index);
    if (currentPreset && place < currentPreset->colors.size())
        colorWidget->SetCurrentColor(currentPreset->colors[place]);
}

void UIColorSchemesWidget::OnColorChanged(Engine::Color color) {
    if (!currentScheme) return;
    // The callback hears of the colour even when no preset takes it, since the checks for storing
    // come afterwards.
    onColorChangedCallback(color, currentScheme->SchemeId());
    const auto place = static_cast<size_t>(currentAdapterProperty);
    if (!currentPreset || place >= currentPreset->colors.size()) return;
    currentPreset->colors[place] = color;
    ApplyPreset();
}

void UIColorSchemesWidget::OnRevertPreset() {
    if (currentScheme) currentScheme->RevertChanges();
}

void UIColorSchemesWidget::Fields(Engine::FieldVisitor& visit) {
    FIELDS(schemesList, presetsList, propertiesList, colorWidget, revertButton, gradientImage);
}

}  // namespace DevMenu
