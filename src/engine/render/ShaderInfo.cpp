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
                                       {"_OutlineWidth", Kind::Float, 1, {0.8f, 0, 0, 0}},
                                       {"_ThresholdEnd", Kind::Float, 2, {1, 0, 0, 0}}};
constexpr ShaderParameter blend[] = {{"_Color", Kind::Color, 0, white},
                                     {"_Blend", Kind::Float, 1},
                                     {"_FirstTex", Kind::Texture, 0},
                                     {"_SecTex", Kind::Texture, 1}};
constexpr ShaderParameter mist[] = {{"_Color", Kind::Color, 0, white},
                                    {"_DepthTex", Kind::Texture, 0},
                                    {"_Near", Kind::Float, 1},
                                    {"_Far", Kind::Float, 2, {100, 0, 0, 0}}};
constexpr ShaderParameter text[] = {{"_FaceColor", Kind::Color, 0, white},
                                    {"_OutlineColor", Kind::Color, 1, black},
                                    {"_OutlineWidth", Kind::Float, 2},
                                    {"_UnderlayColor", Kind::Color, 3},
                                    {"_UnderlayOffset", Kind::Float, 4}};
constexpr ShaderParameter toon[] = {{"_Color", Kind::Color, 0, white},
                                    {"_ShadeColor", Kind::Color, 1, Color::Hex(0xd5dcec)},
                                    {"_LightColor", Kind::Color, 2, white},
                                    {"_InkColor", Kind::Color, 3, Color::Hex(0x20233d)},
                                    {"_InkWidth", Kind::Float, 4, {0.8f, 0, 0, 0}},
                                    {"_EdgeColor", Kind::Color, 5, Color::Hex(0x20233d)},
                                    {"_MarkColor", Kind::Color, 6, Color::Hex(0x20233d)}};
constexpr ShaderParameter line[] = {{"_Color", Kind::Color, 0, white},       {"_MainTex", Kind::Texture, 0},
                                    {"_BorderColor", Kind::Color, 1, white}, {"_BorderWidth", Kind::Float, 2},
                                    {"_DashColor", Kind::Color, 3, white},   {"_DashWidth", Kind::Float, 4},
                                    {"_DashLength", Kind::Float, 5},         {"_DashGap", Kind::Float, 6}};

// What a shader may use: values[]; to move, copy (0 for the first one); to paint, Picture() (white without a texture),
// uv, color (premultiplied), extra, picture, first, second.
constexpr ShaderInfo shaders[] = {
    {"Sprite", sprite, "return Picture() * color;", true},
    // Colours what is light, and leaves ink as dark as it is.
    {"Dye", sprite, R"(
        vec4 pixel = Picture();
        return pixel * mix(vec4(color.a), color, smoothstep(0.2, 0.6, pixel.g));)",
     true},
    {"Tint", tint, R"(
        vec4 pixel = Picture() * color;
        return vec4(mix(pixel.rgb, values[0].rgb * pixel.a, values[1].x), pixel.a);)"},
    // Flat copies of the picture all around it.
    {"Outline", outline, "return Premultiplied(values[0]) * (Picture() * color).a;", false, 12, R"(
        float angle = copy * 0.5235988;
        return vec2(cos(angle), sin(angle)) * values[1].x * values[2].x;)"},
    {"Blend", blend, "return mix(texture(first, uv), texture(second, uv), values[1].x) * color;", true},
    // Softens the stairs of a picture that was drawn into a texture: blends along the borders that it finds.
    {"Smooth", {}, R"(
        vec2 texel = 1.0 / vec2(textureSize(picture, 0));
        ivec2 place = ivec2(uv / texel);
        vec4 here = texelFetch(picture, place, 0);
        vec4 bright = vec4(0.299, 0.587, 0.114, -0.7);  // what is empty shows the sky
        float a = dot(texelFetch(picture, place + ivec2(-1, -1), 0), bright);
        float b = dot(texelFetch(picture, place + ivec2(1, -1), 0), bright);
        float c = dot(texelFetch(picture, place + ivec2(-1, 1), 0), bright);
        float d = dot(texelFetch(picture, place + ivec2(1, 1), 0), bright);
        float e = dot(here, bright);
        float low = min(e, min(min(a, b), min(c, d))), high = max(e, max(max(a, b), max(c, d)));
        if (high - low < 0.04) return here;
        vec2 way = vec2(c + d - a - b, a + c - b - d);
        way = clamp(way / (min(abs(way.x), abs(way.y)) + 0.03), -6.0, 6.0) * texel;
        vec4 near = 0.5 * (texture(picture, uv - way / 6.0) + texture(picture, uv + way / 6.0));
        vec4 far = 0.5 * near + 0.25 * (texture(picture, uv - way / 2.0) + texture(picture, uv + way / 2.0));
        float found = dot(far, bright);
        return found < low || found > high ? near : far;)"},
    // The distance comes from the depth as cameras in space have it; where nothing stands it is the farthest.
    {"Mist", mist, R"(
        const float nearest = 0.3, farthest = 2000.0;
        float depth = texelFetch(first, ivec2(gl_FragCoord.xy), 0).r;
        float far = nearest * farthest / (farthest - depth * (farthest - nearest));
        return Picture() * color * clamp((far - values[1].x) / (values[2].x - values[1].x), 0.0, 1.0);)",
     true},
    // Its colours are chosen for each face before it is drawn.
    {"Toon", toon, "return Picture() * color;"},
    // extra.x is the distance from the middle line, extra.y the place along it, both in half widths.
    {"Line", line, R"(
        float soft = max(fwidth(extra.x), 0.0001);
        float inside = clamp((1.0 - extra.x) / soft + 0.5, 0.0, 1.0) - clamp((-1.0 - extra.x) / soft + 0.5, 0.0, 1.0);
        vec4 pixel = texture(first, uv) * color * Premultiplied(values[0]);
        float border = values[2].x;
        if (border > 0.0) {
            float share = clamp((extra.x - 1.0 + border) / soft + 0.5, 0.0, 1.0);
            pixel = mix(pixel, Premultiplied(values[1]) * color.a, share);
        }
        float dash = values[4].x;
        if (dash > 0.0) {
            float period = max(values[5].x + values[6].x, 0.001);
            float beyond = abs(mod(extra.y, period) - period * 0.5) - values[5].x * 0.5;
            float share = clamp((dash - length(vec2(max(beyond, 0.0), extra.x))) / soft + 0.5, 0.0, 1.0);
            pixel = mix(pixel, Premultiplied(values[3]) * color.a, share);
        }
        return pixel * inside;)"},
    // The picture tells how far a point lies from the edge of a letter. Each corner has the value at which its layer
    // ends and the texels over which the values run; those below 0 are of an outline, which leaves out the letter.
    // The parameters are in the corners' colours already.
    {"Text", text, R"(
        vec2 texel = uv * vec2(textureSize(picture, 0));
        vec2 right = dFdx(texel), up = dFdy(texel);
        float sharpness = abs(extra.y) / sqrt(max(abs(right.x * up.y - right.y * up.x), 1e-6));
        float value = texture(picture, uv).r;
        float cover = clamp((value - extra.x) * sharpness + 0.5, 0.0, 1.0);
        if (extra.y < 0.0) cover *= 1.0 - clamp((value - 0.8) * sharpness - 0.5, 0.0, 1.0);
        return color * cover;)"},
};

}  // namespace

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
