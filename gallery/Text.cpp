#include "Gallery.h"
#include "engine/text/TextRenderer.h"

using namespace Engine;

namespace {

TextRenderer& Write(Node& root, Vector2 place, float size, std::string text) {
    Node& node = Node::Create(text, &root);
    node.SetLocalPosition(place);
    TextRenderer& writer = node.Add<TextRenderer>();
    writer.SetText(std::move(text));
    TextStyle style = writer.Style();
    style.size = size;
    writer.SetStyle(style);
    return writer;
}

const GalleryPage sizes("text", "Outlined text in three scripts and many sizes", [](Node& root) {
    TextRenderer& title = Write(root, {0, 78}, 20, "TRAZZLE");
    title.SetTint(Color::Hex(0xffc83d));
    title.OwnMaterial().SetFloat("_OutlineWidth", 0.085f);
    Write(root, {0, 56}, 12, "PLAY");
    Write(root, {0, 42}, 7.4f, "LEVEL 12");
    Write(root, {0, 32}, 4.4f, "OUTFITS   EVENT   MANSION   SPIN");
    Write(root, {0, 24}, 2.6f, "The quick brown fox jumps over the lazy dog, 1 250 times");
    Write(root, {0, 10}, 12, "Играть");
    Write(root, {0, -2}, 5, "Уровень пройден! Съешь ещё этих булок");
    Write(root, {0, -18}, 14, "开始游戏");
    Write(root, {0, -32}, 5, "无需画线，瞄准后<color=red>直线射击</color>");
    Write(root, {0, -72}, 60, "Ag8");
});

}  // namespace
