/*
 * Builds two gallery pages of text, one for sizes and scripts and one for boxes and effects. A
 * helper makes a node with a TextRenderer, passes on text, style and width, and returns the
 * renderer, so that a page can go on to change its tint, material or node. Nothing is updated
 * afterwards.
 */
#include "Gallery.h"
#include "engine/text/TextRenderer.h"

using namespace Engine;

namespace {

// The text also serves as the node's name. The width is the box that wrapping, shrinking and
// cutting work against; lines that need no box leave it at 0.
TextRenderer& Write(Node& root, Vector2 place, const std::string& text, const TextStyle& style, float width = 0) {
    Node& node = Node::Create(text, &root);
    node.SetLocalPosition(place);
    TextRenderer& writer = node.Add<TextRenderer>();
    writer.SetText(text);
    writer.SetStyle(style);
    writer.SetWidth(width);
    return writer;
}

const GalleryPage sizes("text", "Outlined text in three scripts and many sizes", [](Node& root) {
    TextRenderer& title = Write(root, {0, 80}, "TRAZZLE", {.size = 20});
    title.SetTint(Color::Hex(0xffc83d));
    // Set on the title's own material, so that the other texts keep their outline.
    title.OwnMaterial().SetFloat("_OutlineWidth", 0.085f);
    Write(root, {0, 60}, "PLAY", {.size = 12});
    Write(root, {0, 46}, "LEVEL 12", {.size = 7.4f});
    Write(root, {0, 36}, "OUTFITS   EVENT   MANSION   SPIN", {.size = 4.4f});
    Write(root, {0, 28}, "The quick brown fox jumps over the lazy dog, 1 250 times", {.size = 2.6f});
    Write(root, {0, 14}, "Играть", {.size = 12});
    Write(root, {0, 2}, "Уровень пройден! Съешь ещё этих булок", {.size = 5});
    Write(root, {0, -14}, "开始游戏", {.size = 14});
    // The colour tag is part of the string, so this line also shows tags among Chinese characters.
    Write(root, {0, -28}, "无需画线，瞄准后<color=red>直线射击</color>", {.size = 5});
    Write(root, {0, -70}, "Ag8", {.size = 60});
});

const GalleryPage boxes(
    "text-boxes", "Text in boxes: wrapped, aligned, shrunk and cut; tags, shadows and fading", [](Node& root) {
        const std::string story =
            "Draw a <color=gold>path</color> and the arrow <b>follows</b> it. <i>Mind the hostage!</i>";
        const TextAlign sides[] = {TextAlign::Left, TextAlign::Center, TextAlign::Right};
        // The same story three times, aligned left, centred and right, at heights 90, 66 and 42.
        for (int i = 0; i < 3; ++i) Write(root, {0, 90.0f - 24 * i}, story, {.size = 6, .align = sides[i]}, 70);
        Write(root, {0, 16}, "画一条线，箭就会沿着它飞。小心人质！瞄准红色敌人，然后直线射击。",
              {.size = 6, .align = TextAlign::Left}, 70);

        // With wrapping off and a smallest size given, a title too wide for 90 can shrink from 12
        // down to 3.
        Write(root, {0, -4}, "This title is too long for its width", {.size = 12, .minSize = 3, .wraps = false}, 90);
        // No smallest size is given here, so the name stays at 8 and is cut with an ellipsis at
        // the width of 70.
        Write(root, {0, -16}, "A player with a very long name",
              {.size = 8, .wraps = false, .overflow = TextOverflow::Ellipsis}, 70);

        TextRenderer& shadowed = Write(root, {0, -36}, "REWARD", {.size = 16});
        shadowed.OwnMaterial().SetColor("_UnderlayColor", Color(0, 0, 0, 0.35f));
        shadowed.OwnMaterial().SetFloat("_UnderlayOffset", 0.1f);
        TextRenderer& recolored = Write(root, {0, -56}, "CLAIMED", {.size = 14});
        // Three settings on one text: each call to OwnMaterial has to reach the same material for
        // the face, the outline colour and its width to show together.
        recolored.OwnMaterial().SetColor("_FaceColor", Color::Hex(0xa9efb6));
        recolored.OwnMaterial().SetColor("_OutlineColor", Color::Hex(0x27894a));
        recolored.OwnMaterial().SetFloat("_OutlineWidth", 0.15f);
        Write(root, {0, -76}, "FADING AWAY", {.size = 12}).SetAlpha(0.4f);

        // Turning and squashing are done on the node and not in the style, so the text is laid out
        // as usual and only its drawing is changed.
        Node& turned = Write(root, {-30, -94}, "+5", {.size = 14}).Owner();
        turned.SetLocalEuler({0, 0, 15});
        Node& squashed = Write(root, {30, -94}, "+5", {.size = 14}).Owner();
        squashed.SetLocalScale({1.4f, 0.7f, 1});
    });

}  // namespace
