#include "engine/render/ShaderInfo.h"

#include "engine/base/Log.h"

namespace Engine {

namespace {

using Kind = ShaderParameter::Kind;

constexpr Color white;
constexpr Color black{0, 0, 0, 1};

constexpr ShaderParameter sprite[] = {{"_Color", Kind::Color, 0, white}};
constexpr ShaderParameter tint[] = {{"_Color", Kind::Color, 0, white}, {"_Amount", Kind::Float, 1, {1, 0, 0, 0}}};
constexpr ShaderParameter outline[] = {{"_OutlineColor", Kind::Color, 0, white},
                                       {"_OutlineWidth", Kind::Float, 1, {8, 0, 0, 0}},
                                       {"_ThresholdEnd", Kind::Float, 2, {1, 0, 0, 0}}};
constexpr ShaderParameter blend[] = {{"_Color", Kind::Color, 0, white},
                                     {"_Blend", Kind::Float, 1},
                                     {"_FirstTex", Kind::Texture, 0},
                                     {"_SecTex", Kind::Texture, 1}};
constexpr ShaderParameter text[] = {{"_FaceColor", Kind::Color, 0, white},
                                    {"_OutlineColor", Kind::Color, 1, black},
                                    {"_OutlineWidth", Kind::Float, 2},
                                    {"_UnderlayColor", Kind::Color, 3},
                                    {"_UnderlayOffset", Kind::Float, 4}};

// What a shader may use: uv, color (premultiplied), extra, values[], picture, first, second, Tinted().
constexpr ShaderInfo shaders[] = {
    {"Sprite", sprite, "return texture(picture, uv) * color * Premultiplied(values[0]);"},
    {"Tint", tint, R"(
        vec4 pixel = texture(picture, uv) * color;
        return vec4(mix(pixel.rgb, values[0].rgb * pixel.a, values[1].x), pixel.a);)"},
    {"Outline", outline, "return texture(picture, uv) * color;"},
    {"Blend", blend,
     "return mix(texture(first, uv), texture(second, uv), values[1].x) * color * Premultiplied(values[0]);"},
    {"Text", text, "return texture(picture, uv) * color * Premultiplied(values[0]);"},
};

}  // namespace

std::span<const ShaderInfo> ShaderInfo::All() { return shaders; }

const ShaderInfo& ShaderInfo::Find(std::string_view name) {
    for (const ShaderInfo& shader : shaders) {
        if (shader.name == name) return shader;
    }
    Log::Once(LogType::Error, "Unknown shader: " + std::string(name));
    return shaders[0];
}

const ShaderParameter* ShaderInfo::Parameter(std::string_view parameter) const {
    for (const ShaderParameter& known : parameters) {
        if (known.name == parameter) return &known;
    }
    return nullptr;
}

}  // namespace Engine
