#pragma once

#include "core/init/ScriptableSingleton.h"
#include "engine/base/Guid.h"
#include "engine/base/OrderedMap.h"
#include "engine/render/Material.h"

namespace UaMenu::ColorSchemeEditor {

using Engine::Color;

enum class TargetTypes { MaterialSet = 0, LineRenderer = 1, TrailRenderer = 2, SpriteRenderer = 3, UiGraphic = 4 };
ENUM_NAMES(TargetTypes, MaterialSet, LineRenderer, TrailRenderer, SpriteRenderer, UiGraphic)

class ColorScheme;
class Target;

// Which of a material's colours get the colours of a target, one after the other.
struct MaterialAdapter {
    Engine::Ref<Engine::Material> material;
    std::vector<std::string> shaderParams;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(material, shaderParams); }
};

// Materials that are coloured together.
struct MaterialSet {
    std::vector<MaterialAdapter> adapters;
    std::vector<std::string> displayParams;  // one for each colour; an empty one is called as the materials call it

    std::vector<std::string> DisplayNames() const;
    std::vector<Engine::Material*> Materials() const;
    // After the adapters have changed: adds and removes colours, in every preset, too.
    void RecalculateDisplayParams(ColorScheme& scheme, Target& target);
    void Fields(Engine::FieldVisitor& visit) { FIELDS(adapters, displayParams); }
};

// Something that a scheme colours. Each of its colours has an id: the target's, a dot, and the number of the colour.
class Target {
public:
    static constexpr char IdClue = '.';

    std::string displayName;
    std::string id = Engine::Guid::New().Text();
    TargetTypes type = TargetTypes::MaterialSet;
    std::shared_ptr<MaterialSet> materialSet;

    // The names of its colours.
    std::vector<std::string> ShaderParams() const;
    // Both empty for what it doesn't have.
    std::string GetColorId(int paramIndex) const;
    std::string GetColorId(const std::string& paramName) const;
    static std::string ColorIdToTargetId(const std::string& colorId) { return colorId.substr(0, colorId.find(IdClue)); }

    void Fields(Engine::FieldVisitor& visit) { FIELDS(displayName, id, type, materialSet); }
};

// A colour for everything that the scheme colours.
class ColorSchemePreset {
public:
    std::string displayName;
    std::string id = Engine::Guid::New().Text();
    Engine::OrderedMap<std::string, Color> colors;

    // Throws for an id that it doesn't have.
    Color GetColor(const std::string& colorId) const { return colors.At(colorId); }
    void SetColor(const std::string& colorId, Color color) { colors.Set(colorId, color); }
    // As two lists.
    void Fields(Engine::FieldVisitor& visit);
};

// Presets to choose from. Every preset has all colours of all targets.
class ColorScheme {
public:
    std::string displayName;
    std::string id = Engine::Guid::New().Text();
    std::vector<std::shared_ptr<Target>> targets;
    std::vector<std::shared_ptr<ColorSchemePreset>> presets;
    int activePreset = 0;

    explicit ColorScheme(std::string displayName = "") : displayName(std::move(displayName)) {}

    // New colours are white. A target that is there already is refused with an error.
    void AddPreset();
    void RemovePreset(int index);
    void AddTarget(const std::shared_ptr<Target>& target);
    void RemoveTarget(const std::shared_ptr<Target>& target);
    Target* GetTarget(const std::string& targetId) const;
    // After the target has got a colour more, or lost its last one.
    void AddParamToTarget(const Target& target);
    void RemoveParamFromTarget(const Target& target);

    // Throws for an index outside.
    void SetActivePreset(int index);
    Color GetColor(const std::string& colorId) const;
    // Another colour in the active preset shows at once. The second one throws for an id that the preset lacks.
    void SetColor(ColorSchemePreset& preset, const Target& target, int paramIndex, Color color);
    void SetColor(ColorSchemePreset& preset, const std::string& colorId, Color color);

    void Fields(Engine::FieldVisitor& visit) {
        FIELDS(displayName, id, targets, presets, activePreset);
        std::erase(targets, nullptr);  // an authored list may have gaps
    }
};

// The authored schemes, and the news of every change of a colour. Without such an asset nothing happens.
class ColorSchemeManager final : public Modules::General::ScriptableSingleton<ColorSchemeManager> {
public:
    static constexpr const char* SettingsFolder = "devmenu/";
    static inline Engine::Event<ColorScheme&, const std::string&> OnColorChanged;  // with the id of the target
    static inline Engine::Event<ColorScheme&> OnPresetChanged;

    std::vector<std::shared_ptr<ColorScheme>> colorSchemes;

    // Nothing when there is none.
    static ColorSchemeManager* Instance() { return DoesInstanceExist() ? &ScriptableSingleton::Instance() : nullptr; }
    static ColorScheme* GetScheme(const std::string& id);
    static void PresetChanged(ColorScheme& scheme);
    static void ColorChanged(ColorScheme& scheme, const std::string& targetId);
    // Of one target, or of all for an empty id.
    static void ApplyColorToMaterials(const ColorScheme* scheme, const std::string& targetId);

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(colorSchemes); }
};

// Colours what is on its node as the scheme says.
class ColorSchemeListener final : public Engine::Component {
public:
    std::string colorSchemeId, schemeTargetId;

    // Nothing stands for the authored scheme.
    void ApplyColorScheme(const ColorScheme* scheme);
    void OnStart() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(colorSchemeId, schemeTargetId); }

private:
    void ColorSchemeManager_OnColorChanged(ColorScheme& scheme, const std::string& targetId);
    void ColorSchemeManager_OnPresetChanged(ColorScheme& scheme);
};

}  // namespace UaMenu::ColorSchemeEditor
