#pragma once

#include <array>
#include <string>

#include "engine/base/Fields.h"
#include "engine/render/ShaderInfo.h"
#include "engine/render/Texture.h"

namespace Engine {

enum class BlendMode { Alpha = 0, Additive = 1, Multiply = 2, Opaque = 3 };
ENUM_NAMES(BlendMode, Alpha, Additive, Multiply, Opaque)

// How something is drawn: a shader with named parameters. Shared by everything that refers to it; a change shows at
// once on all of them. Renderers that want their own values copy it first; copies with equal values are still drawn
// together.
class Material final : public Asset {
public:
    // Parameters a shader knows; a name it does not know is refused with a log line.
    //   "Sprite"   _Color
    //   "Tint"     _Color, _Amount              towards one colour, keeping the alpha
    //   "Outline"  _OutlineColor, _OutlineWidth in world units, _ThresholdEnd: the share of the width that shows
    //   "Blend"    _FirstTex, _SecTex, _Blend, _Color: whole textures, so pictures for it are packed alone
    //   "Mist"     _Color, _DepthTex of a camera, _Near, _Far: the more, the farther away lies what stands behind it
    //   "Line"     _Color, _MainTex, and in shares of the line's half width: _BorderColor, _BorderWidth, _DashColor,
    //              _DashWidth, _DashLength, _DashGap
    //   "Toon"     _Color, _ShadeColor, _LightColor, _InkColor, _InkWidth, _EdgeColor, _MarkColor: for bodies
    //   "Text"     _FaceColor, _OutlineColor, _OutlineWidth, _UnderlayColor, _UnderlayOffset
    explicit Material(std::string_view shader = "Sprite", BlendMode blend = BlendMode::Alpha);
    std::unique_ptr<Material> Copy() const;

    std::string_view Shader() const { return shader->name; }
    BlendMode Blend() const { return blend; }
    void SetBlend(BlendMode value) { blend = value; }
    bool Has(std::string_view parameter) const { return shader->Parameter(parameter) != nullptr; }
    float GetFloat(std::string_view parameter) const;
    Color GetColor(std::string_view parameter) const;
    Texture* GetTexture(std::string_view parameter) const;
    void SetFloat(std::string_view parameter, float value);
    void SetColor(std::string_view parameter, Color value);
    void SetTexture(std::string_view parameter, Texture* value);

    // True when both draw alike.
    bool LooksLike(const Material& other) const;
    // By how much more than itself a thing covers with it, in the world.
    float Spread() const { return shader->copies > 0 ? values[1].r * values[2].r : 0; }
    const ShaderInfo& Program() const { return *shader; }
    const std::array<Color, ShaderInfo::MostValues>& Values() const { return values; }
    const std::array<Ref<Texture>, ShaderInfo::MostTextures>& Textures() const { return textures; }

    static Material& Default();
    // In content each parameter is a field: {"shader": "Tint", "_Color": "#ff0000", "_Amount": 0.5}
    void Fields(FieldVisitor& visit);

private:
    using Kind = ShaderParameter::Kind;

    void UseShader(std::string_view name);
    const ShaderParameter* Find(std::string_view parameter, Kind kind) const;

    const ShaderInfo* shader;
    BlendMode blend;
    std::array<Color, ShaderInfo::MostValues> values;
    std::array<Ref<Texture>, ShaderInfo::MostTextures> textures;
};

}  // namespace Engine
