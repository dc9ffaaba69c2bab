#include "devmenu/menu/ColorSchemeWidget.h"

#include <algorithm>

namespace UaMenu::V2 {

using ColorSchemeEditor::ColorSchemeManager;
using ColorSchemeEditor::ColorSchemePreset;

static const Engine::ComponentClass<ColorSchemeView> colorScheme("ColorSchemeView");

namespace {

template <class T>
std::vector<std::string> NamesOfAll(const std::vector<std::shared_ptr<T>>& items) {
    std::vector<std::string> names;
    for (const auto& item : items) names.push_back(item->displayName);
    return names;
}

template <class T>
T* FindById(const std::vector<std::shared_ptr<T>>& items, const std::string& id) {
    const auto found = std::ranges::find(items, id, [](const auto& item) { return item->id; });
    return found != items.end() ? found->get() : nullptr;
}

}  // namespace

void ColorSchemeView::Init(WidgetModel&) {
    const ColorSchemeManager* manager = ColorSchemeManager::Instance();
    if (!manager || manager->colorSchemes.empty()) return Owner().SetActive(false);
    MakeCopies();

    colorWidgetModel = std::make_shared<ColorModel>();
    colorWidgetModel->SetLabel("Цвет");
    colorWidgetModel->SetValue(Engine::Color());
    colorWidgetModel->widgetInstance = colorWidget;
    colorWidgetModel->onChange = {this, &ColorSchemeView::OnColorChanged};
    colorWidget->Init(*colorWidgetModel);

    presetsModel = MakeList("Пресет", presetsList, &ColorSchemeView::OnPresetChanged);
    targetsModel = MakeList("Целевой объект", targetsList, &ColorSchemeView::OnTargetChanged);
    propertiesModel = MakeList("Параметр", propertiesList, &ColorSchemeView::OnPropertyChanged);
    if (colorSchemes.size() == 1) {
        schemesList->Owner().SetActive(false);
        OnColorSchemeChanged(0);
    } else {
        schemesModel = MakeList("Цветовая схема", schemesList, &ColorSchemeView::OnColorSchemeChanged);
        EnumerateSchemesData(0);
    }
    isInitialized = true;
}

void ColorSchemeView::MakeCopies() {
    for (const auto& authored : ColorSchemeManager::Instance()->colorSchemes) {
        auto copy = std::make_shared<Scheme>(authored->displayName);
        copy->id = authored->id;
        copy->targets = authored->targets;
        for (const auto& preset : authored->presets)
            copy->presets.push_back(std::make_shared<ColorSchemePreset>(*preset));
        colorSchemes.push_back(std::move(copy));
    }
}

ColorSchemeView::List ColorSchemeView::MakeList(const char* label, const Engine::Ref<DropdownView>& view,
                                                Handler onChange) {
    auto list = std::make_shared<DropdownModel>();
    list->SetLabel(label);
    list->SetValue(-1);
    list->widgetInstance = view;
    list->onIndexChange = {this, onChange};
    view->Init(*list);
    return list;
}

void ColorSchemeView::Refill(DropdownModel& list, std::vector<std::string> names, int index) {
    list.SetOptions(std::move(names));
    list.SetValue(-1);
    list.SetValue(index);
}

void ColorSchemeView::EnumerateSchemesData(int index) {
    schemesModel->SetOptions(NamesOfAll(ColorSchemeManager::Instance()->colorSchemes));
    schemesModel->SetValue(index);
}

void ColorSchemeView::OnColorSchemeChanged(int index) {
    currentScheme = colorSchemes[static_cast<size_t>(index)];
    Refill(*presetsModel, NamesOfAll(currentScheme->presets), currentScheme->activePreset);
    Refill(*targetsModel, NamesOfAll(currentScheme->targets), 0);
}

void ColorSchemeView::OnPresetChanged(int index) {
    currentPreset = currentScheme->presets[static_cast<size_t>(index)];
    currentScheme->SetActivePreset(index);
    ActualizeColor();
}

void ColorSchemeView::OnTargetChanged(int index) {
    currentTarget = currentScheme->targets[static_cast<size_t>(index)];
    Refill(*propertiesModel, currentTarget->ShaderParams(), 0);
}

void ColorSchemeView::OnPropertyChanged(int index) {
    currentParameterIndex = index;
    ActualizeColor();
}

void ColorSchemeView::ActualizeColor() {
    if (!currentScheme || !currentPreset || !currentTarget) return;
    if (currentParameterIndex >= static_cast<int>(currentTarget->ShaderParams().size())) return;
    const std::string colorId = currentTarget->GetColorId(currentParameterIndex);
    if (!currentPreset->colors.Contains(colorId)) return;
    const Scheme* authored = ColorSchemeManager::GetScheme(currentScheme->id);
    const auto place = static_cast<size_t>(currentScheme->activePreset);
    if (authored && place < authored->presets.size())
        colorWidgetModel->SetDefaultColor(authored->presets[place]->GetColor(colorId));
    colorWidgetModel->SetValue(currentPreset->GetColor(colorId));
}

void ColorSchemeView::OnColorChanged(Engine::Color color) {
    if (currentScheme && currentPreset && currentTarget && isInitialized)
        currentScheme->SetColor(*currentPreset, *currentTarget, currentParameterIndex, color);
}

void ColorSchemeView::Fields(Engine::FieldVisitor& visit) {
    WidgetView::Fields(visit);
    FIELDS(schemesList, presetsList, targetsList, propertiesList, colorWidget);
}

// What is saved

std::optional<ColorSchemeModel::SavedSchemes> ColorSchemeModel::ColorSchemes() const {
    const auto* view = dynamic_cast<ColorSchemeView*>(widgetInstance.Get());
    if (!view) return std::nullopt;
    SavedSchemes saved;
    for (const auto& scheme : view->ColorSchemes()) {
        SavedScheme& record = saved.emplace_back().emplace();
        record.id = scheme->id;
        for (const auto& preset : scheme->presets) record.presets.push_back(SavedPreset{preset->id, preset->colors});
    }
    return saved;
}

void ColorSchemeModel::PopulateData(const SavedSchemes& saved) {
    const auto* view = dynamic_cast<ColorSchemeView*>(widgetInstance.Get());
    if (!view) return;
    for (const auto& scheme : saved) {
        auto* copy = scheme ? FindById(view->ColorSchemes(), scheme->id) : nullptr;
        if (!copy) continue;
        for (const auto& preset : scheme->presets) {
            ColorSchemePreset* own = preset ? FindById(copy->presets, preset->id) : nullptr;
            if (!own) continue;
            for (const auto& [colorId, color] : preset->colors) {
                if (own->colors.Contains(colorId)) copy->SetColor(*own, colorId, color);
            }
        }
    }
}

void ColorSchemeModel::Fields(Engine::FieldVisitor& visit) {
    std::optional<SavedSchemes> saved = visit.IsReading() ? std::nullopt : ColorSchemes();
    visit("ColorSchemes", saved);
    if (visit.IsReading() && saved) PopulateData(*saved);
}

}  // namespace UaMenu::V2
