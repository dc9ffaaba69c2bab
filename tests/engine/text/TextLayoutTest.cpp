#include "EngineTest.h"
#include "engine/text/TextLayout.h"

using namespace Engine;

namespace {

class TextLayoutTest : public EngineTest {
protected:
    // The lines into which a text falls, by the heights of the cursor places.
    static std::vector<std::string> Lines(const TextLayout& layout, const std::string& text) {
        std::vector<std::string> lines;
        float base = 1e9f;
        for (size_t i = 0; i < text.size(); ++i) {
            if ((text[i] & 0xc0) != 0x80 && layout.CaretAt(i).y != base) {
                base = layout.CaretAt(i).y;
                lines.emplace_back();
            }
            lines.back() += text[i];
        }
        return lines;
    }
    static TextLayout Set(const std::string& text, TextStyle style, Vector2 box = {}) {
        TextLayout layout;
        layout.Set(text, style, box);
        return layout;
    }
    const TextStyle style{.size = 100};
};

TEST_F(TextLayoutTest, WrapsAtWordsAndBetweenIdeographs) {
    const struct {
        std::string text;
        float width;
        std::vector<std::string> lines;
    } cases[] = {
        {"PLAY AGAIN NOW", 0, {"PLAY AGAIN NOW"}},
        {"PLAY AGAIN NOW", 650, {"PLAY AGAIN ", "NOW"}},
        {"PLAY AGAIN NOW", 350, {"PLAY ", "AGAIN ", "NOW"}},
        {"one\n\ntwo", 900, {"one\n", "\n", "two"}},
        {"等待新活动", 280, {"等待新", "活动"}},
        // No line begins with a closing sign.
        {"等待新，活动", 280, {"等待", "新，", "活动"}},
        // Lines of about the same length seldom part a word.
        {"点击敌人进行控制，再次点击将敌人扔出", 1450, {"点击敌人进行控制，", "再次点击将敌人扔出"}},
        // A word that is too long for any line is split.
        {"ABCDEF", 200, {"ABC", "DEF"}},
    };
    for (const auto& wrap : cases) {
        const TextLayout layout = Set(wrap.text, style, {wrap.width, 0});
        EXPECT_EQ(Lines(layout, wrap.text), wrap.lines) << wrap.text << " in " << wrap.width;
        EXPECT_TRUE(wrap.width == 0 || layout.Bounds().width <= wrap.width) << wrap.text;
    }
}

TEST_F(TextLayoutTest, EveryCharacterComesFromAFontThatHasIt) {
    Font& font = *Font::Default();
    for (const char32_t character : U"A9Ж天关×") {
        if (!character) continue;
        const Glyph& glyph = font.Find(character);
        EXPECT_EQ(glyph.face, character < 0x400 ? 0 : 1) << uint32_t(character);
        EXPECT_GT(glyph.advance, 0.3f);
        EXPECT_NE(glyph.page, nullptr);
    }
    EXPECT_LT(font.Kerning(font.Find('A'), font.Find('V')), -0.02f);
    EXPECT_EQ(font.Kerning(font.Find('H'), font.Find('H')), 0);
}

TEST_F(TextLayoutTest, PreferredSizeIsWhatTheTextTakes) {
    const Vector2 line = TextLayout::PreferredSize("LEVEL 12", style);
    EXPECT_NEAR(line.y, 110, 0.1f);
    EXPECT_GT(line.x, 400);
    EXPECT_NEAR(TextLayout::PreferredSize("LEVEL 12", style, line.x - 1).y, 220, 0.1f);
    EXPECT_NEAR(TextLayout::PreferredSize("LEVEL 12", style, line.x).y, 110, 0.1f);
    // Tags take no room, unless they are text.
    EXPECT_EQ(TextLayout::PreferredSize("LEVEL <color=red>12</color>", style), line);
    TextStyle plain = style;
    plain.hasTags = false;
    EXPECT_GT(TextLayout::PreferredSize("LEVEL <color=red>12</color>", plain).x, line.x * 2);
}

TEST_F(TextLayoutTest, ShrinksIntoItsBoxAndEndsWithAnEllipsis) {
    TextStyle fitting = style;
    fitting.minSize = 40;
    EXPECT_EQ(Set("COMPLETE!", fitting, {900, 200}).Size(), 100);
    const TextLayout shrunk = Set("COMPLETE!", fitting, {300, 200});
    EXPECT_GT(shrunk.Size(), 40);
    EXPECT_LE(shrunk.Bounds().width, 300.1f);
    EXPECT_GT(shrunk.Bounds().width, 290);
    EXPECT_EQ(Set("COMPLETE!", fitting, {50, 200}).Size(), 40);

    TextStyle cut = style;
    cut.overflow = TextOverflow::Ellipsis;
    cut.wraps = false;
    EXPECT_LE(Set("A very long player name", cut, {400, 0}).Bounds().width, 400);
    cut.wraps = true;
    const TextLayout two = Set("Words that go on and on and on", cut, {600, 240});
    EXPECT_EQ(two.LineCount(), 2u);
    EXPECT_LE(two.Bounds().height, 240);
}

TEST_F(TextLayoutTest, StandsWhereItsBoxSays) {
    TextStyle corner = style;
    corner.align = TextAlign::Right;
    corner.anchor = TextAnchor::Top;
    EXPECT_EQ(Set("36", corner, {500, 300}).Bounds().Max(), Vector2(500, 300));
    // Without a box, around the point.
    const Rect free = Set("36", style).Bounds();
    EXPECT_NEAR(free.Center().x, 0, 0.01f);
    EXPECT_NEAR(free.Center().y, 0, 0.01f);
}

TEST_F(TextLayoutTest, CursorsStandBetweenCharacters) {
    const std::string text = "Ж天a";
    const TextLayout layout = Set(text, style, {600, 100});
    for (const size_t source : {size_t{0}, size_t{2}, size_t{5}, size_t{6}}) {
        const Rect caret = layout.CaretAt(source);
        EXPECT_EQ(layout.SourceAt({caret.x, 50}), source);
    }
    EXPECT_GT(layout.CaretAt(6).x, layout.CaretAt(5).x);
    EXPECT_NEAR(Set("", style, {600, 100}).CaretAt(0).x, 300, 0.01f);
}

TEST_F(TextLayoutTest, TagsChangeWhatStandsBetweenThem) {
    std::vector<MarkedCharacter> marked;
    ReadMarkup("a<color=#ff8000>b<b>c</b></color><size=40>d</size><i>e", true, marked);
    ASSERT_EQ(marked.size(), 5u);
    EXPECT_FALSE(marked[0].markup.color);
    EXPECT_EQ(marked[1].markup.color, Color::Hex(0xff8000));
    EXPECT_TRUE(marked[2].markup.isBold && marked[2].markup.color);
    EXPECT_TRUE(!marked[3].markup.isBold && !marked[3].markup.color && marked[3].markup.size == 40);
    EXPECT_TRUE(marked[4].markup.isItalic && marked[4].markup.size == 0);
    EXPECT_EQ(marked[4].source, 53u);

    // What is no tag is text.
    for (const std::string text : {"1 < 2 > 0", "<color=nothing>", "</b>", "<size=>", "<", "<b=1>"}) {
        ReadMarkup(text, true, marked);
        EXPECT_EQ(marked.size(), text.size()) << text;
    }
}

}  // namespace
