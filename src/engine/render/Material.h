#pragma once

#include <string>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/render/Texture.h"

namespace Engine {

enum class BlendMode { Alpha = 0, Additive = 1, Multiply = 2, Opaque = 3 };
ENUM_NAMES(BlendMode, Alpha, Additive, Multiply, Opaque)

// How something is drawn: a shader with named parameters. Shared by everything that refers to it; a change shows at
// once on all of them. Renderers that want their own values copy it first.
class Material final : public Asset {
public:
    // Parameters a shader knows, with their defaults; a name it does not know is refused with a log line.
    //   "Sprite"   _Color
    //   "Tint"     _Color, _Amount              towards one colour, keeping the alpha
    //   "Outline"  _OutlineColor, _OutlineWidth, _ThresholdEnd
    //   "Blend"    _FirstTex, _SecTex, _Blend, _Color
    //   "Text"     _FaceColor, _OutlineColor, _OutlineWidth, _UnderlayColor, _UnderlayOffset
    explicit Material(std::string shader = "Sprite", BlendMode blend = BlendMode::Alpha);
    std::unique_ptr<Material> Copy() const;

    const std::string& Shader() const { return shader; }
    BlendMode Blend() const { return blend; }
    bool Has(std::string_view parameter) const;
    float GetFloat(std::string_view parameter) const;
    Color GetColor(std::string_view parameter) const;
    Texture* GetTexture(std::string_view parameter) const;
    void SetFloat(std::string_view parameter, float value);
    void SetColor(std::string_view parameter, Color value);
    void SetTexture(std::string_view parameter, Texture* value);

    // Grows with every change.
    uint32_t Version() const { return version; }
    const OrderedMap<std::string, float>& Floats() const { return floats; }
    const OrderedMap<std::string, Color>& Colors() const { return colors; }
    const OrderedMap<std::string, Ref<Texture>>& Textures() const { return textures; }

    static Material& Default();
    void Fields(FieldVisitor& visit);

private:
    std::string shader;
    BlendMode blend;
    OrderedMap<std::string, float> floats;
    OrderedMap<std::string, Color> colors;
    OrderedMap<std::string, Ref<Texture>> textures;
    uint32_t version = 1;
};

}  // namespace Engine
