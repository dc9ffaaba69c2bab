#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/render/DrawList.h"
#include "engine/text/Font.h"
#include "engine/text/Markup.h"

namespace Engine {

enum class TextAlign { Left = 0, Center = 1, Right = 2 };
ENUM_NAMES(TextAlign, Left, Center, Right)
enum class TextAnchor { Top = 0, Middle = 1, Bottom = 2 };
ENUM_NAMES(TextAnchor, Top, Middle, Bottom)
enum class TextOverflow { Show = 0, Ellipsis = 1 };
ENUM_NAMES(TextOverflow, Show, Ellipsis)

// Everything about a text but its words, its place and its colours.
struct TextStyle {
    Ref<Font> font;  // missing: the default one
    float size = 60;
    // Above 0, a text that is too large for its box shrinks down to this.
    float minSize = 0;
    TextAlign align = TextAlign::Center;
    TextAnchor anchor = TextAnchor::Middle;
    bool wraps = true;
    TextOverflow overflow = TextOverflow::Show;
    float lineSpacing = 1;
    // Whether tags such as <color=red> are followed. Off for what players type.
    bool hasTags = true;

    void Fields(FieldVisitor& visit);
    bool operator==(const TextStyle&) const = default;
};

// The colours of a text. Widths and offsets are shares of the font size.
struct TextLook {
    Color face;
    Color outline = Color::Hex(0x20233d);
    float outlineWidth = 0;
    Color underlay{0, 0, 0, 0};
    float underlayOffset = 0;  // downwards

    // What a material of the shader "Text" says. The tint colours the face and fades everything.
    static TextLook Of(const Material* material, Color tint);
    // White with the dark outline.
    static Material& DefaultMaterial();
};

// A text brought into lines within a box. Coordinates run from the lower left corner of the box; a side of length 0
// leaves the text free in that direction, aligned around the corner.
class TextLayout {
public:
    // Does nothing when all is as it was.
    void Set(std::string_view text, const TextStyle& style, Vector2 box);
    // The room that the text takes when it has this width at most; 0: any width.
    static Vector2 PreferredSize(std::string_view text, const TextStyle& style, float width = 0);

    // What the lines cover, without outlines.
    Rect Bounds() const { return bounds; }
    size_t LineCount() const { return lines.size(); }
    // After shrinking.
    float Size() const { return size; }

    // The place of a cursor that stands before the given byte of the text: a rectangle without width.
    Rect CaretAt(size_t source) const;
    // The byte before which the nearest cursor stands.
    size_t SourceAt(Vector2 point) const;

    // Draws the text, moved by the matrix. Every letter lies above all outlines.
    void Emit(DrawList& list, const SortKey& key, DrawState state, const Matrix& place, const TextLook& look) const;

private:
    struct Character : MarkedCharacter {
        const Glyph* glyph = nullptr;
        Vector2 pen;      // where it stands
        float scale = 1;  // its size against the text's
        float Advance() const { return glyph->advance * scale; }
    };
    // Until they have their place, lines are measured in shares of the font size.
    struct Line {
        size_t first = 0;
        size_t end = 0;
        float width = 0;  // without the blanks at its end
        float scale = 0;  // of its largest letter
        bool splitsWord = false;
        float x = 0;
        float base = 0;
        float height = 0;
    };
    // The same letters are drawn up to three times, each layer above the one before.
    struct Layer {
        Color color;
        float width = 0;  // beyond the edge of the letters
        float drop = 0;   // downwards
        bool isOutline = false;
        bool takesMarkup = false;
    };

    void Read();
    void FitToBox();
    bool Fits(float atSize);
    void Break(float widthLimit);
    Line TakeLine(size_t first, float widthLimit) const;
    float Gap(size_t index) const;
    float Height() const;
    void Cut();
    void CutLine(Line& line);
    void Place();
    void ListLetters();
    void EmitLayer(DrawList& list, const SortKey& key, DrawState state, const Matrix& place, const Layer& layer) const;
    void EmitLetter(Vertex* corners, const Character& character, const Matrix& place, const Layer& layer) const;

    std::string text;
    TextStyle style;
    Vector2 box;
    Ref<Font> font;
    std::vector<Character> characters;
    std::vector<Line> lines;
    std::vector<uint32_t> letters;  // the characters to draw, by page
    Rect bounds;
    float size = 0;
};

}  // namespace Engine
