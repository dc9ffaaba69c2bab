/*
 * Breaks a text into lines, fits it to a box and finds the place of each letter. Set runs the
 * steps in a fixed order: Read makes characters with glyphs, FitToBox settles size and lines,
 * Place turns shares of the font size into coordinates, and ListLetters picks what is drawn. Each
 * step builds on what the earlier ones left in the shared members. CaretAt and SourceAt later
 * translate between bytes of the text and points in the box.
 */
#include "engine/text/TextLayout.h"

#include <algorithm>
#include <limits>

namespace Engine {

namespace {

constexpr float unlimited = std::numeric_limits<float>::infinity();

bool IsBlank(char32_t c) { return c == ' ' || c == '\t' || c == '\n' || c == 0x3000; }
// Lines may break beside these without a blank.
bool IsIdeograph(char32_t c) {
    return (c >= 0x2e80 && c < 0xa000) || (c >= 0xac00 && c < 0xd7a4) || (c >= 0xff00 && c < 0xfff0);
}
bool IsOneOf(char32_t c, std::u32string_view set) { return set.find(c) != std::u32string_view::npos; }

// A line ends after the last of several blanks, not before them. A hyphen allows a break before a
// letter but not before a digit, so "-5" stays whole. Beside ideographs a break is free, except
// after an opening bracket or before closing punctuation.
bool MayBreakBetween(char32_t left, char32_t right) {
    if (IsBlank(left)) return !IsBlank(right);
    if (left == '-') return right > '9';
    if (!IsIdeograph(left) && !IsIdeograph(right)) return false;
    return !IsBlank(right) && !IsOneOf(left, U"（【《“‘「『(") &&
           !IsOneOf(right, U"，。！？、；：）】》”’」』…,.!?;:)%");
}

}  // namespace

void TextStyle::Fields(FieldVisitor& visit) {
    FIELDS(font, size, minSize, align, anchor, wraps, overflow, lineSpacing, hasTags);
}

void TextLayout::Set(std::string_view newText, const TextStyle& newStyle, Vector2 newBox) {
    // Without a font nothing was laid out, so the work is tried again even when the arguments are
    // the same.
    if (newText == text && newStyle == style && newBox == box && font) return;
    text = newText;
    style = newStyle;
    box = newBox;
    font = style.font ? style.font : Ref<Font>(Font::Default());
    size = style.size;
    lines.clear();
    characters.clear();
    letters.clear();
    bounds = {};
    if (!font || size <= 0) return;
    Read();
    FitToBox();
    Place();
    ListLetters();
}

Vector2 TextLayout::PreferredSize(std::string_view text, const TextStyle& style, float width) {
    static TextLayout& measure = *new TextLayout;
    TextStyle free = style;
    // Shrinking or cutting would hide how much room a long word really needs.
    free.minSize = 0;
    free.overflow = TextOverflow::Show;
    measure.Set(text, free, {width, 0});
    return measure.bounds.Size();
}

void TextLayout::Read() {
    static std::vector<MarkedCharacter>& marked = *new std::vector<MarkedCharacter>;
    ReadMarkup(text, style.hasTags, marked);
    for (const MarkedCharacter& from : marked) {
        Character& character = characters.emplace_back();
        static_cast<MarkedCharacter&>(character) = from;
        character.glyph = &font->Find(IsBlank(from.character) ? U' ' : from.character);
        // A marked size becomes a ratio, 40 in a text of 80 giving 0.5, so marked parts shrink
        // along with the rest.
        character.scale = from.markup.size > 0 ? from.markup.size / style.size : 1;
    }
}

void TextLayout::FitToBox() {
    if (!Fits(size) && style.minSize > 0 && style.minSize < size) {
        float tooLarge = size;
        size = style.minSize;
        // Halves the span between a size taken to fit and one known not to. From 20 to 60, eight
        // steps leave an error of about 0.16. If even the smallest size is too large, it is kept.
        for (int i = 0; i < 8; ++i) {
            const float middle = (size + tooLarge) / 2;
            (Fits(middle) ? size : tooLarge) = middle;
        }
    }
    // Also needed after a successful search: the last size tried may have been too large, and the
    // lines must be broken for the one chosen.
    if (!Fits(size)) {
        if (style.overflow == TextOverflow::Ellipsis) Cut();
        return;
    }
    // Nothing tells where a word of ideographs ends. A full line with a short rest often parts one; even lines seldom
    // do, and end where the text takes breath.
    const auto isFree = [](const Character& each) { return IsIdeograph(each.character); };
    const size_t count = lines.size();
    if (count < 2 || std::ranges::none_of(characters, isFree)) return;
    // Searches for the narrowest width that keeps the number of lines and splits no word. Ten
    // ideographs of width 1 in a box of 9 first break into 9 and 1, and end as 5 and 5.
    float tooNarrow = 0, width = std::ranges::max(lines, {}, &Line::width).width;
    for (int i = 0; i < 8; ++i) {
        const float middle = (tooNarrow + width) / 2;
        Break(middle);
        const bool isFine = lines.size() == count && std::ranges::none_of(lines, &Line::splitsWord);
        (isFine ? width : tooNarrow) = middle;
    }
    Break(width);
}

// Leaves the lines broken for the size it was asked about, which callers rely on. The small factor
// absorbs rounding, so that a box exactly as wide as the text still holds it.
bool TextLayout::Fits(float atSize) {
    const float widthLimit = box.x > 0 ? box.x / atSize * 1.0001f : unlimited;
    const float heightLimit = box.y > 0 ? box.y / atSize * 1.0001f : unlimited;
    Break(style.wraps ? widthLimit : unlimited);
    for (const Line& line : lines) {
        if (line.width > widthLimit || line.splitsWord) return false;
    }
    return Height() <= heightLimit;
}

void TextLayout::Break(float widthLimit) {
    lines.clear();
    // Runs at least once, so an empty text has one line, with a height and a place for the cursor.
    do {
        lines.push_back(TakeLine(lines.empty() ? 0 : lines.back().end, widthLimit));
    } while (lines.back().end < characters.size());
    // A line feed at the very end opens one more line.
    if (!characters.empty() && characters.back().character == '\n')
        lines.push_back(TakeLine(characters.size(), widthLimit));
}

TextLayout::Line TextLayout::TakeLine(size_t first, float widthLimit) const {
    Line line;
    line.first = first;
    line.end = characters.size();
    line.scale = first < characters.size() ? 0 : 1;
    // Its end is past every index of the loop until a break is found, which is how the test below
    // knows that there is none.
    Line lastChoice = line;
    float x = 0;
    for (size_t i = first; i < characters.size(); ++i) {
        const Character& character = characters[i];
        line.scale = std::max(line.scale, character.scale);
        if (character.character == '\n') {
            line.end = i + 1;
            return line;
        }
        if (i > first) x += Gap(i);
        x += character.Advance();
        // Blanks move x but neither overflow nor count as width, so those at the end of a line may
        // hang out of the box.
        if (!IsBlank(character.character)) {
            // The first character is taken even if it is too wide, or Break would never finish.
            // With a limit of 5 and advances of 1, "ab cdef" overflows at "e" and goes back to the
            // break before "c", giving a width of 2.
            if (x > widthLimit && i > first) {
                if (lastChoice.end <= i) return lastChoice;
                line.end = i;
                line.splitsWord = true;
                return line;
            }
            line.width = x;
        }
        if (i + 1 < characters.size() && MayBreakBetween(character.character, characters[i + 1].character)) {
            lastChoice = line;
            lastChoice.end = i + 1;
        }
    }
    return line;
}

float TextLayout::Gap(size_t index) const {
    const Character& left = characters[index - 1];
    const Character& right = characters[index];
    // Kerning pairs are applied only between letters of one size.
    return left.scale == right.scale ? font->Kerning(*left.glyph, *right.glyph) * right.scale : 0;
}

float TextLayout::Height() const {
    float height = 0;
    for (const Line& line : lines)
        height += line.scale * font->LineHeight() * (&line == &lines[0] ? 1 : style.lineSpacing);
    return height;
}

// Ends every line that is too long, and the last one that has room, with an ellipsis.
void TextLayout::Cut() {
    const float heightLimit = box.y > 0 ? box.y / size : unlimited;
    size_t left = lines.size();
    while (lines.size() > 1 && Height() > heightLimit) lines.pop_back();
    const bool hasMore = lines.size() < left;
    for (Line& line : lines) {
        const bool isLast = &line == &lines.back();
        if (line.width * size > box.x && box.x > 0) {
            CutLine(line);
        } else if (isLast && hasMore) {
            // CutLine gives up the last character of its range to the ellipsis. One more lets the
            // whole line stay if there is room, with the ellipsis replacing the first character of
            // the next line.
            line.end = std::min(line.end + 1, characters.size());
            CutLine(line);
        }
    }
}

void TextLayout::CutLine(Line& line) {
    const Glyph& ellipsis = font->Find(U'…');
    const float room = (box.x > 0 ? box.x / size : unlimited) - ellipsis.advance * characters[line.first].scale;
    size_t end = line.first;
    float x = 0;
    line.width = 0;
    // Stops one short, so that a character is left to carry the ellipsis. Blanks do not move the
    // end, so the ellipsis follows a visible letter, or stands alone if none fits.
    for (size_t i = line.first; i + 1 < line.end; ++i) {
        x += characters[i].Advance() + (i > line.first ? Gap(i) : 0);
        if (x > room) break;
        if (IsBlank(characters[i].character)) continue;
        end = i + 1;
        line.width = x;
    }
    characters[end].glyph = &ellipsis;
    line.width += characters[end].Advance();
    line.end = end + 1;
}

void TextLayout::Place() {
    const float height = Height() * size;
    // Indexed by the values of TextAnchor. For a box 100 high and a text of 40, the top lies at
    // 100, 70 or 40.
    const float room[] = {box.y, (box.y + height) / 2, height};
    float top = room[static_cast<int>(style.anchor)];
    Vector2 low(unlimited, top - height), high(-unlimited, top);
    for (Line& line : lines) {
        // Negative for a line that is too long, which then sticks out evenly on both sides when
        // centred.
        const float free = box.x - line.width * size;
        const float start[] = {0, free / 2, free};
        line.x = start[static_cast<int>(style.align)];
        line.height = line.scale * font->LineHeight() * size * (&line == &lines[0] ? 1 : style.lineSpacing);
        line.base = top - line.height + line.scale * font->Descent() * size;
        top -= line.height;
        float x = line.x;
        for (size_t i = line.first; i < line.end; ++i) {
            if (i > line.first) x += Gap(i) * size;
            characters[i].pen = {x, line.base};
            x += characters[i].Advance() * size;
        }
        low.x = std::min(low.x, line.x);
        high.x = std::max(high.x, line.x + line.width * size);
    }
    bounds = Rect::FromMinMax(low, high);
}

void TextLayout::ListLetters() {
    for (const Line& line : lines) {
        for (size_t i = line.first; i < line.end; ++i) {
            if (characters[i].glyph->page) letters.push_back(static_cast<uint32_t>(i));
        }
    }
    // EmitLayer needs letters of one page side by side to draw them as one mesh.
    std::stable_sort(letters.begin(), letters.end(),
                     [this](uint32_t a, uint32_t b) { return characters[a].glyph->page < characters[b].glyph->page; });
}

Rect TextLayout::CaretAt(size_t source) const {
    if (lines.empty()) return {};
    size_t index = 0;
    while (index < characters.size() && characters[index].source < source) ++index;
    // Walks up to the line that holds the character. At a break the cursor therefore stands at the
    // start of the lower line.
    const Line* line = &lines.back();
    while (line != &lines.front() && line->first > index) --line;
    float x = line->x;
    if (index < line->end) {
        x = characters[index].pen.x;
    } else if (line->end > line->first) {
        x = characters[line->end - 1].pen.x + characters[line->end - 1].Advance() * size;
    }
    return {x, line->base - line->scale * font->Descent() * size, 0, line->scale * font->LineHeight() * size};
}

size_t TextLayout::SourceAt(Vector2 point) const {
    if (lines.empty()) return 0;
    const Line* line = &lines.front();
    while (line != &lines.back() && point.y < line->base - line->scale * font->Descent() * size) ++line;
    size_t index = line->first;
    // A character is passed once the point lies right of its middle. A line feed is not passed, so
    // a point beyond the end of its line stays on that line.
    while (index < line->end && characters[index].character != '\n' &&
           point.x > characters[index].pen.x + characters[index].Advance() * size / 2)
        ++index;
    return index < characters.size() ? characters[index].source : text.size();
}

}  // namespace Engine
