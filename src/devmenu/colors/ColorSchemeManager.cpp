#include "devmenu/colors/ColorSchemeManager.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/Format.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/TrailRenderer.h"
#include "engine/ui/Graphic.h"

namespace UaMenu::ColorSchemeEditor {

static const Engine::SettingsClass<ColorSchemeManager> settings("ColorSchemeManager");
static const Engine::ComponentClass<ColorSchemeListener> listener("ColorSchemeListener");

// What is coloured

std::vector<std::string> MaterialSet::DisplayNames() const {
    std::vector<std::string> names = displayParams;
    for (size_t i = 0; i < names.size(); ++i) {
        for (const MaterialAdapter& adapter : adapters) {
            if (names[i].empty() && i < adapter.shaderParams.size()) names[i] = adapter.shaderParams[i];
        }
    }
    return names;
}

std::vector<Engine::Material*> MaterialSet::Materials() const {
    std::vector<Engine::Material*> materials;
    for (const MaterialAdapter& adapter : adapters) {
        if (adapter.material) materials.push_back(adapter.material.Get());
    }
    return materials;
}

void MaterialSet::RecalculateDisplayParams(ColorScheme& scheme, Target& target) {
    size_t most = 0;
    for (const MaterialAdapter& adapter : adapters) most = std::max(most, adapter.shaderParams.size());
    while (displayParams.size() < most) {
        displayParams.emplace_back();
        scheme.AddParamToTarget(target);
    }
    while (displayParams.size() > most) {
        displayParams.pop_back();
        scheme.RemoveParamFromTarget(target);
    }
}

std::vector<std::string> Target::ShaderParams() const {
    switch (type) {
        case TargetTypes::LineRenderer:
        case TargetTypes::TrailRenderer:
            return {"startColor", "endColor"};
        case TargetTypes::SpriteRenderer:
        case TargetTypes::UiGraphic:
            return {"color"};
        default:
            return materialSet ? materialSet->DisplayNames() : std::vector<std::string>();
    }
}

std::string Target::GetColorId(int paramIndex) const {
    return paramIndex < 0 ? std::string() : id + IdClue + std::to_string(paramIndex);
}

std::string Target::GetColorId(const std::string& paramName) const {
    const std::vector<std::string> names = ShaderParams();
    const auto place = std::ranges::find(names, paramName);
    return GetColorId(place != names.end() ? static_cast<int>(place - names.begin()) : -1);
}

void ColorSchemePreset::Fields(Engine::FieldVisitor& visit) {
    std::vector<std::string> colorKeys;
    std::vector<Color> colorVals;
    for (const auto& [key, color] : colors) {
        colorKeys.push_back(key);
        colorVals.push_back(color);
    }
    FIELDS(displayName, id, colorKeys, colorVals);
    if (!visit.IsReading()) return;
    colors.Clear();
    for (size_t i = 0; i < std::min(colorKeys.size(), colorVals.size()); ++i) colors.Set(colorKeys[i], colorVals[i]);
}

// Schemes

namespace {

int CountOf(const Target& target) { return static_cast<int>(target.ShaderParams().size()); }

void AddWhite(ColorSchemePreset& preset, const std::string& colorId) {
    if (!preset.colors.Add(colorId, Color())) throw std::invalid_argument("The preset has this colour: " + colorId);
}

void AddWhite(ColorSchemePreset& preset, const Target& target) {
    for (int i = 0; i < CountOf(target); ++i) AddWhite(preset, target.GetColorId(i));
}

}  // namespace

void ColorScheme::AddPreset() {
    auto preset = std::make_shared<ColorSchemePreset>();
    for (const auto& target : targets) AddWhite(*preset, *target);
    presets.push_back(std::move(preset));
}

void ColorScheme::RemovePreset(int index) {
    presets.erase(presets.begin() + index);
    if (activePreset >= static_cast<int>(presets.size())) activePreset = 0;
}

void ColorScheme::AddTarget(const std::shared_ptr<Target>& target) {
    for (const auto& preset : presets) AddWhite(*preset, *target);
    targets.push_back(target);
}

void ColorScheme::RemoveTarget(const std::shared_ptr<Target>& target) {
    for (const auto& preset : presets) {
        for (int i = 0; i < CountOf(*target); ++i) preset->colors.Remove(target->GetColorId(i));
    }
    std::erase(targets, target);
}

Target* ColorScheme::GetTarget(const std::string& targetId) const {
    const auto found = std::ranges::find(targets, targetId, [](const auto& target) { return target->id; });
    return found != targets.end() ? found->get() : nullptr;
}

void ColorScheme::AddParamToTarget(const Target& target) {
    for (const auto& preset : presets) AddWhite(*preset, target.GetColorId(CountOf(target) - 1));
}

void ColorScheme::RemoveParamFromTarget(const Target& target) {
    for (const auto& preset : presets) preset->colors.Remove(target.GetColorId(CountOf(target)));
}

void ColorScheme::SetActivePreset(int index) {
    if (index < 0 || index >= static_cast<int>(presets.size()))
        throw std::out_of_range(Engine::Format("The scheme {0} has no preset {1}", displayName, index));
    activePreset = index;
    ColorSchemeManager::PresetChanged(*this);
}

Color ColorScheme::GetColor(const std::string& colorId) const {
    return presets.at(static_cast<size_t>(activePreset))->GetColor(colorId);
}

void ColorScheme::SetColor(ColorSchemePreset& preset, const Target& target, int paramIndex, Color color) {
    if (paramIndex < CountOf(target)) SetColor(preset, target.GetColorId(paramIndex), color);
}

void ColorScheme::SetColor(ColorSchemePreset& preset, const std::string& colorId, Color color) {
    if (Engine::Approximately(preset.GetColor(colorId), color)) return;
    preset.SetColor(colorId, color);
    const bool isActive =
        activePreset < static_cast<int>(presets.size()) && presets[static_cast<size_t>(activePreset)].get() == &preset;
    if (isActive) ColorSchemeManager::ColorChanged(*this, Target::ColorIdToTargetId(colorId));
}

// Changes

ColorScheme* ColorSchemeManager::GetScheme(const std::string& id) {
    const ColorSchemeManager* manager = Instance();
    if (!manager) return nullptr;
    const auto found = std::ranges::find(manager->colorSchemes, id, [](const auto& scheme) { return scheme->id; });
    return found != manager->colorSchemes.end() ? found->get() : nullptr;
}

void ColorSchemeManager::PresetChanged(ColorScheme& scheme) {
    if (!Instance()) return;
    ApplyColorToMaterials(&scheme, {});
    OnPresetChanged.Raise(scheme);
}

void ColorSchemeManager::ColorChanged(ColorScheme& scheme, const std::string& targetId) {
    if (!Instance()) return;
    ApplyColorToMaterials(&scheme, targetId);
    OnColorChanged.Raise(scheme, targetId);
}

void ColorSchemeManager::ApplyColorToMaterials(const ColorScheme* scheme, const std::string& targetId) {
    if (!scheme) return;
    for (const auto& target : scheme->targets) {
        const bool isMeant = targetId.empty() || target->id == targetId;
        if (!isMeant || target->type != TargetTypes::MaterialSet || !target->materialSet) continue;
        for (size_t i = 0; i < target->materialSet->displayParams.size(); ++i) {
            const Color color = scheme->GetColor(target->GetColorId(static_cast<int>(i)));
            for (const MaterialAdapter& adapter : target->materialSet->adapters) {
                if (adapter.material && i < adapter.shaderParams.size())
                    adapter.material->SetColor(adapter.shaderParams[i], color);
            }
        }
    }
}

void ColorSchemeListener::OnStart() {
    // Also while it is hidden.
    ColorSchemeManager::OnColorChanged.Add(this, &ColorSchemeListener::ColorSchemeManager_OnColorChanged);
    ColorSchemeManager::OnPresetChanged.Add(this, &ColorSchemeListener::ColorSchemeManager_OnPresetChanged);
    ApplyColorScheme(nullptr);
}

void ColorSchemeListener::ColorSchemeManager_OnColorChanged(ColorScheme& scheme, const std::string& targetId) {
    if (scheme.id == colorSchemeId && targetId == schemeTargetId) ApplyColorScheme(&scheme);
}

void ColorSchemeListener::ColorSchemeManager_OnPresetChanged(ColorScheme& scheme) {
    if (scheme.id == colorSchemeId) ApplyColorScheme(&scheme);
}

void ColorSchemeListener::ApplyColorScheme(const ColorScheme* scheme) {
    if (!scheme) scheme = ColorSchemeManager::GetScheme(colorSchemeId);
    const Target* target = scheme ? scheme->GetTarget(schemeTargetId) : nullptr;
    if (!target) return;
    const auto colorOf = [&](const char* name) { return scheme->GetColor(target->GetColorId(name)); };
    const auto paintStroke = [&](Engine::StrokeRenderer* stroke) {
        if (!stroke) return;
        stroke->SetStartColor(colorOf("startColor"));
        stroke->SetEndColor(colorOf("endColor"));
    };
    switch (target->type) {
        case TargetTypes::LineRenderer:
            return paintStroke(Get<Engine::LineRenderer>());
        case TargetTypes::TrailRenderer:
            return paintStroke(Get<Engine::TrailRenderer>());
        case TargetTypes::SpriteRenderer:
            if (auto* sprite = Get<Engine::SpriteRenderer>()) sprite->SetTint(colorOf("color"));
            return;
        case TargetTypes::UiGraphic:
            if (auto* graphic = Get<Engine::Graphic>()) graphic->SetTint(colorOf("color"));
            return;
        case TargetTypes::MaterialSet:
            return;
    }
}

}  // namespace UaMenu::ColorSchemeEditor
