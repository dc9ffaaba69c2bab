#pragma once

#include "devmenu/colors/ColorSchemeManager.h"
#include "devmenu/menu/Choices.h"
#include "devmenu/menu/Compounds.h"

namespace UaMenu::V2 {

// Chooses presets and changes their colours while the game runs. It works on copies of the authored schemes, which stay
// as they are; hidden when there are none.
class ColorSchemeView final : public WidgetView {
public:
    using Scheme = ColorSchemeEditor::ColorScheme;

    void Init(WidgetModel& widget) override;
    const std::vector<std::shared_ptr<Scheme>>& ColorSchemes() const { return colorSchemes; }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    using List = std::shared_ptr<DropdownModel>;
    using Handler = void (ColorSchemeView::*)(int);

    List MakeList(const char* label, const Engine::Ref<DropdownView>& view, Handler onChange);
    void MakeCopies();
    void EnumerateSchemesData(int index);
    // Chooses the index anew, even if it was chosen.
    static void Refill(DropdownModel& list, std::vector<std::string> names, int index);
    void OnColorSchemeChanged(int index);
    void OnPresetChanged(int index);
    void OnTargetChanged(int index);
    void OnPropertyChanged(int index);
    void OnColorChanged(Engine::Color color);
    void ActualizeColor();

    Engine::Ref<DropdownView> schemesList, presetsList, targetsList, propertiesList;
    Engine::Ref<ColorView> colorWidget;
    bool isInitialized = false;
    std::vector<std::shared_ptr<Scheme>> colorSchemes;
    std::shared_ptr<Scheme> currentScheme;
    std::shared_ptr<ColorSchemeEditor::ColorSchemePreset> currentPreset;
    std::shared_ptr<ColorSchemeEditor::Target> currentTarget;
    int currentParameterIndex = 0;
    std::shared_ptr<ColorModel> colorWidgetModel;
    List schemesModel, presetsModel, targetsModel, propertiesModel;
};

// Saves the colours, and none of what was authored with them.
class ColorSchemeModel final : public WidgetModel {
public:
    struct SavedPreset {
        std::string id;
        Engine::OrderedMap<std::string, Engine::Color> colors;
        void Fields(Engine::FieldVisitor& visit) { FIELDS(id, colors); }
    };
    struct SavedScheme {
        std::string id;
        std::vector<std::optional<SavedPreset>> presets;
        void Fields(Engine::FieldVisitor& visit) { FIELDS(id, presets); }
    };
    using SavedSchemes = std::vector<std::optional<SavedScheme>>;

    ColorSchemeModel() { id = "color_scheme_model"; }
    // Nothing without a view.
    std::optional<SavedSchemes> ColorSchemes() const;
    // What is not there any more is passed over.
    void PopulateData(const SavedSchemes& colorSchemes);
    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace UaMenu::V2
