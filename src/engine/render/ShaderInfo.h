#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string_view>

#include "engine/base/Math.h"

namespace Engine {

// A named value of a shader. Numbers and colours lie in the uniform array "values" at their slot, a number in its x;
// textures are bound beside the main one.
struct ShaderParameter {
    enum class Kind { Float, Color, Texture };
    std::string_view name;
    Kind kind;
    size_t slot;
    Color initial{0, 0, 0, 0};
};

// A way to colour pixels, with the parameters a material of it has.
struct ShaderInfo {
    static constexpr size_t MostValues = 8;
    static constexpr size_t MostTextures = 2;

    std::string_view name;
    std::span<const ShaderParameter> parameters;
    // The body of "vec4 Paint()", which gives a premultiplied colour.
    const char* paint;
    // The colour in the first slot multiplies that of all corners.
    bool isTinted = false;
    // So many copies are drawn behind the picture itself, each moved in the world by the body of "vec2 Move()".
    int copies = 0;
    const char* move = "return vec2(0.0);";

    // The plain one, with a log line, for an unknown name.
    static const ShaderInfo& Find(std::string_view name);

    const ShaderParameter* Parameter(std::string_view parameter) const;
};

}  // namespace Engine
