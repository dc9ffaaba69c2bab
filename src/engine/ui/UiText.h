#pragma once

#include "engine/text/TextLayout.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"

namespace Engine {

// A text in its rectangle. It catches no touches unless it is told to.
class UiText final : public Graphic, public ILayoutElement {
public:
    UiText();
    ~UiText() override;

    const std::string& Text() const { return text; }
    void SetText(std::string value);
    // A term of the localization. Its text, places like "{0}" included, comes back with every change of the language,
    // before anybody else hears of that.
    const std::string& Term() const { return term; }
    void SetTerm(std::string value);
    const TextStyle& Style() const { return style; }
    void SetStyle(const TextStyle& value);
    void SetFontSize(float value);

    // What it would take without breaking lines.
    Vector2 PreferredSize() const { return TextLayout::PreferredSize(text, style); }
    // Its lines, seen from the lower left corner of the rectangle.
    const TextLayout& Lines() const;

    // Raised before it is drawn in another form than last time.
    Event<>& OnPreRender();
    // Called by the frame loop.
    static void AnnounceChanges();
    // Called when the language has changed.
    static void Translate();

    LayoutSize SizeAlong(Axis axis) override;
    void Paint(const CanvasPen& pen) override;
    Rect PaintedArea() const override;
    void Fields(FieldVisitor& visit) override;

private:
    void MarkChanged();

    std::string text;
    std::string term;
    TextStyle style;
    mutable TextLayout layout;

    Event<> onPreRender;
    bool isWatched = false;
    bool isChanged = false;
    Vector2 announcedSize;
};

}  // namespace Engine
