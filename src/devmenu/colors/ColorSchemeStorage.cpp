#include "devmenu/colors/ColorSchemeStorage.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/render/LineRenderer.h"
#include "engine/scene/Scene.h"
#include "engine/text/TextRenderer.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"

namespace ColorSchemeEditor {

using Engine::Object;

static const Engine::SettingsClass<MaterialSchemeAdapter> materialAdapter("MaterialSchemeAdapter");
static const Engine::SettingsClass<ColorSchemeStorage> storage("ColorSchemeStorage");
static const Engine::ComponentClass<ColorSchemeTargetMarker> marker("ColorSchemeTargetMarker");

// How things keep their colours

namespace {

// Those that have one tint.
template <class T>
class TintColorAccess final : public IColorAccess {
public:
    bool IsGradientApplicable() const override { return false; }
    int ColorsCount() const override { return 1; }
    void SetColor(Object* target, const Colors& colors) override {
        if (T* own = dynamic_cast<T*>(target)) own->SetTint(colors.empty() ? Color(0, 0, 0, 0) : colors.front());
    }
    std::optional<Colors> GetColor(Object* target) const override {
        const T* own = dynamic_cast<T*>(target);
        return own ? std::optional(Colors{own->Tint()}) : std::nullopt;
    }
    std::string GetColorFieldNameByIndex(int) const override { return "Color"; }
    void SetGradient(Object*, const Gradient&) override {}
    std::optional<Gradient> GetGradient(Object*) const override { return std::nullopt; }
};
using UiImageColorAccess = TintColorAccess<Engine::UiImage>;
using TextMeshColorAccess = TintColorAccess<Engine::TextRenderer>;
using GlyphkitColorAccess = TintColorAccess<Engine::UiText>;

class LineRendererColorAccess final : public IColorAccess {
public:
    bool IsGradientApplicable() const override { return true; }
    int ColorsCount() const override { return 2; }
    void SetColor(Object* target, const Colors& colors) override {
        auto* line = dynamic_cast<Engine::LineRenderer*>(target);
        if (!line || colors.empty()) return;
        line->SetStartColor(colors[0]);
        if (colors.size() > 1) line->SetEndColor(colors[1]);
    }
    std::optional<Colors> GetColor(Object* target) const override {
        const auto* line = dynamic_cast<Engine::LineRenderer*>(target);
        return line ? std::optional(Colors{line->StartColor(), line->EndColor()}) : std::nullopt;
    }
    std::string GetColorFieldNameByIndex(int index) const override { return index == 0 ? "StartColor" : "EndColor"; }
    void SetGradient(Object* target, const Gradient& gradient) override {
        if (auto* line = dynamic_cast<Engine::LineRenderer*>(target)) line->SetColors(gradient);
    }
    std::optional<Gradient> GetGradient(Object* target) const override {
        const auto* line = dynamic_cast<Engine::LineRenderer*>(target);
        return line ? std::optional(line->Colors()) : std::nullopt;
    }
};

IColorAccess* FindAccess(SchemeType type) {
    static UiImageColorAccess image;
    static TextMeshColorAccess text;
    static GlyphkitColorAccess uiText;
    static LineRendererColorAccess line;
    switch (type) {
        case SchemeType::UiImage:
            return &image;
        case SchemeType::TextMesh:
            return &text;
        case SchemeType::Glyphkit:
            return &uiText;
        case SchemeType::LineRenderer:
            return &line;
        default:
            return nullptr;
    }
}

}  // namespace

void MaterialSchemeAdapter::SetColor(Object* target, const Colors& colors) {
    auto* material = dynamic_cast<Engine::Material*>(target);
    for (size_t i = 0; material && i < std::min(shaderProperties.size(), colors.size()); ++i)
        material->SetColor(shaderProperties[i], colors[i]);
}

std::optional<Colors> MaterialSchemeAdapter::GetColor(Object* target) const {
    const auto* material = dynamic_cast<Engine::Material*>(target);
    if (!material) return std::nullopt;
    Colors colors;
    for (const std::string& name : shaderProperties) colors.push_back(material->GetColor(name));
    return colors;
}

std::string MaterialSchemeAdapter::GetColorFieldNameByIndex(int index) const {
    const auto place = static_cast<size_t>(index);
    return place < shaderProperties.size() ? shaderProperties[place] : std::string();
}

// Schemes

void ColorSchemePreset::Fields(Engine::FieldVisitor& visit) {
    FIELDS(PresetAlias);
    visit("Colors", colors);
    visit("Gradient", gradient);
    FIELDS(IsFolded);
}

ColorScheme::ColorScheme(std::string name, int id) : schemeName(std::move(name)), schemeId(id) {
    Engine::Log::Info(Engine::Format("add scheme with {0}", id));
}

SchemeType ColorScheme::SchemeType() {
    using Type = ColorSchemeEditor::SchemeType;
    if (schemeType == Type::None && target.As<Engine::Material>()) schemeType = Type::Material;
    return schemeType;
}

IColorAccess* ColorScheme::ColorAccess() {
    IColorAccess* own = FindAccess(SchemeType());
    return own ? own : schemeAdapter.Get();
}

bool ColorScheme::IsNeedDrawSchemeAdapter() {
    return SchemeType() != ColorSchemeEditor::SchemeType::None && !FindAccess(SchemeType());
}

bool ColorScheme::IsNeedDrawGradient() {
    const IColorAccess* access = ColorAccess();
    return access && access->IsGradientApplicable();
}

void ColorScheme::Apply(const ColorSchemePreset& preset) {
    IColorAccess* access = ColorAccess();
    if (!access) return;
    if (const auto colors = access->GetColor(target.Get()); colors && !originalPreset) {
        originalPreset.emplace();
        originalPreset->colors = *colors;
        originalPreset->gradient = access->GetGradient(target.Get()).value_or(Gradient());
    }
    const auto paint = [&](Object* thing) {
        access->SetGradient(thing, preset.gradient);
        access->SetColor(thing, preset.colors);  // which may be the ends of the gradient
    };
    if (targetId == 0) return paint(target.Get());
    for (const ColorSchemeTargetMarker* marked : Engine::Scene::FindAll<ColorSchemeTargetMarker>()) {
        if (marked->Id() == targetId) paint(marked->Target());
    }
}

void ColorScheme::RevertChanges() {
    if (originalPreset) Apply(ColorSchemePreset(*originalPreset));
}

void ColorScheme::Fields(Engine::FieldVisitor& visit) {
    FIELDS(schemeName, schemeId, schemeType, target, targetId, schemeAdapter, colorSchemes);
}

int ColorSchemeStorage::GetMaxSchemeId() const {
    int most = -1;
    for (const auto& scheme : schemes) most = std::max(most, scheme->SchemeId());
    return most;
}

}  // namespace ColorSchemeEditor
