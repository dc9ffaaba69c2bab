#pragma once

#include "engine/render/ShaderInfo.h"

namespace Engine {

// A shader on the graphics card, in one of the variants that drawing needs.
class ShaderProgram {
public:
    struct Variant {
        const ShaderInfo* shader;
        bool hasPicture;  // without one, its texture is not asked at all
        bool isMark;      // only marks where a mask is
        bool operator==(const Variant&) const = default;
    };

    explicit ShaderProgram(const Variant& variant);
    ~ShaderProgram();
    ShaderProgram(const ShaderProgram&) = delete;
    ShaderProgram& operator=(const ShaderProgram&) = delete;

    const Variant& Kind() const { return variant; }
    void Use(const std::array<float, 16>& projection, const std::array<Color, ShaderInfo::MostValues>& values) const;

private:
    Variant variant;
    unsigned id;
    int projectionPlace;
    int valuesPlace;
};

}  // namespace Engine
