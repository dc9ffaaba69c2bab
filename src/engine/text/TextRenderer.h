#pragma once

#include "engine/render/Renderer.h"
#include "engine/text/TextLayout.h"

namespace Engine {

// A text in the world, aligned around its node. Its size is in world units.
class TextRenderer final : public Renderer {
public:
    TextRenderer();

    const std::string& Text() const { return text; }
    void SetText(std::string value) { text = std::move(value); }
    const TextStyle& Style() const { return style; }
    void SetStyle(const TextStyle& value) { style = value; }
    Color Tint() const { return color; }
    void SetTint(Color value) { color = value; }
    void SetAlpha(float value) { color.a = value; }
    // Lines longer than this are broken; 0: none.
    float Width() const { return width; }
    void SetWidth(float value) { width = value; }

    Rect Bounds() const override;
    void Draw(DrawList& list) override;
    void Fields(FieldVisitor& visit) override;

private:
    const TextLayout& Layout() const;
    Matrix Place() const;

    std::string text;
    TextStyle style{.size = 8};
    Color color;
    float width = 0;
    mutable TextLayout layout;
};

}  // namespace Engine
