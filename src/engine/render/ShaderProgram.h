#pragma once

#include <initializer_list>
#include <string_view>

#include "engine/render/ShaderInfo.h"

namespace Engine {

// A shader on the graphics card, in one of the variants that drawing needs.
class ShaderProgram {
public:
    // Marks only say where something is: for a mask, or just where nothing is seen through it.
    enum class Purpose { Show, Mark, MarkOpaque };
    struct Variant {
        const ShaderInfo* shader;
        bool hasPicture;  // without one, its texture is not asked at all
        bool isWhite;     // nothing colours the picture, which then need not be multiplied
        Purpose purpose = Purpose::Show;
        bool operator==(const Variant&) const = default;
    };

    explicit ShaderProgram(const Variant& variant);
    ~ShaderProgram();
    ShaderProgram(const ShaderProgram&) = delete;
    ShaderProgram& operator=(const ShaderProgram&) = delete;

    // One of the two shaders of a program; the texts together are its source. What is wrong with it is logged.
    static void Compile(unsigned program, unsigned kind, std::initializer_list<const char*> texts,
                        std::string_view name);

    const Variant& Kind() const { return variant; }
    void Use(const std::array<float, 16>& projection, const std::array<Color, ShaderInfo::MostValues>& values) const;

private:
    Variant variant;
    unsigned id;
    int projectionPlace;
    int valuesPlace;
};

}  // namespace Engine
