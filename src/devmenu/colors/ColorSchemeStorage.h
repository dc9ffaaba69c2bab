#pragma once

#include <optional>

#include "core/init/ScriptableSingleton.h"
#include "engine/render/Gradient.h"
#include "engine/render/Material.h"

namespace ColorSchemeEditor {

using Engine::Color;
using Engine::Gradient;

enum class SchemeType { None = 0, Material = 1, UiImage = 2, LineRenderer = 3, TextMesh = 4, Glyphkit = 5 };
ENUM_NAMES(SchemeType, None, Material, UiImage, LineRenderer, TextMesh, Glyphkit)

using Colors = std::vector<Color>;

// How things of one kind keep their colours. Others are left alone, and have none.
class IColorAccess {
public:
    virtual ~IColorAccess() = default;
    virtual bool IsGradientApplicable() const = 0;
    virtual int ColorsCount() const = 0;
    virtual void SetColor(Engine::Object* target, const Colors& colors) = 0;
    virtual std::optional<Colors> GetColor(Engine::Object* target) const = 0;
    virtual std::string GetColorFieldNameByIndex(int index) const = 0;
    virtual void SetGradient(Engine::Object* target, const Gradient& gradient) = 0;
    virtual std::optional<Gradient> GetGradient(Engine::Object* target) const = 0;
};

// Colours to give to a thing.
class ColorSchemePreset {
public:
    std::string PresetAlias;
    Colors colors;
    Engine::Gradient gradient;
    bool IsFolded = false;  // in an editor of schemes

    explicit ColorSchemePreset(int colorCount = 0) : colors(static_cast<size_t>(colorCount)) {}
    void Fields(Engine::FieldVisitor& visit);
};

// Authored access for what has no access of its own; by itself it does nothing.
class SchemeAdapter : public Engine::SettingsAsset, public IColorAccess {
public:
    bool IsGradientApplicable() const override { return false; }
    int ColorsCount() const override { return 1; }
    void SetColor(Engine::Object*, const Colors&) override {}
    std::optional<Colors> GetColor(Engine::Object*) const override { return std::nullopt; }
    std::string GetColorFieldNameByIndex(int) const override { return "Color"; }
    void SetGradient(Engine::Object*, const Gradient&) override {}
    std::optional<Gradient> GetGradient(Engine::Object*) const override { return std::nullopt; }
    void Fields(Engine::FieldVisitor&) override {}
};

class MaterialSchemeAdapter final : public SchemeAdapter {
public:
    const std::vector<std::string>& ShaderProperties() const { return shaderProperties; }

    int ColorsCount() const override { return static_cast<int>(shaderProperties.size()); }
    void SetColor(Engine::Object* target, const Colors& colors) override;
    std::optional<Colors> GetColor(Engine::Object* target) const override;
    std::string GetColorFieldNameByIndex(int index) const override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(shaderProperties); }

private:
    std::vector<std::string> shaderProperties;
};

// One coloured thing with presets to choose from.
class ColorScheme {
public:
    ColorScheme() = default;
    ColorScheme(std::string name, int id);

    const std::string& SchemeName() const { return schemeName; }
    int SchemeId() const { return schemeId; }
    // A material is known without being told.
    ColorSchemeEditor::SchemeType SchemeType();
    std::vector<ColorSchemePreset>& Presets() { return colorSchemes; }
    // Nothing when the kind has none.
    IColorAccess* ColorAccess();
    // What an editor of schemes shows beside the colours.
    bool IsNeedDrawSchemeAdapter();
    bool IsNeedDrawGradient();

    // To the target, or to those of all markers with the target's id. What the target looked like before the first time
    // can be had back.
    void Apply(const ColorSchemePreset& preset);
    void RevertChanges();

    void Fields(Engine::FieldVisitor& visit);

private:
    std::string schemeName;
    int schemeId = -1;
    ColorSchemeEditor::SchemeType schemeType = ColorSchemeEditor::SchemeType::None;
    Engine::Ref<Engine::Object> target;
    int targetId = 0;
    Engine::Ref<SchemeAdapter> schemeAdapter;
    std::vector<ColorSchemePreset> colorSchemes;
    std::optional<ColorSchemePreset> originalPreset;
};

class ColorSchemeStorage final : public Modules::General::ScriptableSingleton<ColorSchemeStorage> {
public:
    static constexpr const char* SettingsFolder = "devmenu/";

    std::vector<std::shared_ptr<ColorScheme>> schemes;

    int GetMaxSchemeId() const;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(schemes); }
};

// Stands in a scene for what a scheme colours.
class ColorSchemeTargetMarker final : public Engine::Component {
public:
    Component* Target() const { return target.Get(); }
    void SetTarget(Component* value) { target = value; }
    int Id() const { return id; }
    void SetId(int value) { id = value; }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(target, id); }

private:
    Engine::Ref<Component> target;
    int id = 0;
};

}  // namespace ColorSchemeEditor
