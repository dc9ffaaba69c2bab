/*
 * Turns a finished layout into textured quads. Emit draws the letters as underlay, outline and
 * face, in this order, and EmitLayer splits a layer into one mesh per run of letters on the same
 * glyph page. EmitLetter fills the four corners of one letter, and puts edge, range and colour
 * into them. Set must have run before, since letters, pens and size come from it.
 */
#include "engine/text/GlyphField.h"
#include "engine/text/TextLayout.h"

namespace Engine {

namespace {

constexpr float boldness = 0.02f;
constexpr float slant = 0.2f;
// Room around a letter for its soft edge.
constexpr float softEdge = 0.04f;

// All texts share one material, so that they are drawn together: what differs goes with the corners.
const Material& LetterMaterial() {
    static const Material& material = *new Material("Text");
    return material;
}

}  // namespace

TextLook TextLook::Of(const Material* material, Color tint) {
    TextLook look;
    if (material && material->Shader() == "Text") {
        look.face = material->GetColor("_FaceColor");
        look.outline = material->GetColor("_OutlineColor");
        look.outlineWidth = material->GetFloat("_OutlineWidth");
        look.underlay = material->GetColor("_UnderlayColor");
        look.underlayOffset = material->GetFloat("_UnderlayOffset");
    }
    // Only the alpha of the tint reaches outline and underlay: a tint of (1, 0, 0, 0.5) reddens
    // the face, while the outline keeps its hue at half its opacity.
    look.face = look.face * tint;
    look.outline.a *= tint.a;
    look.underlay.a *= tint.a;
    return look;
}

Material& TextLook::DefaultMaterial() {
    static Material& material = *[] {
        auto* made = new Material("Text");
        made->SetColor("_OutlineColor", TextLook().outline);
        made->SetFloat("_OutlineWidth", 0.07f);
        return made;
    }();
    return material;
}

void TextLayout::Emit(DrawList& list, const SortKey& key, DrawState state, const Matrix& place,
                      const TextLook& look) const {
    if (!font) return;
    state.material = &LetterMaterial();
    // The outline and its soft edge have to stay within the distance that the glyph field covers.
    const float width = Clamp(look.outlineWidth, 0, GlyphField::Outside - softEdge);
    if (look.underlay.a > 0)
        EmitLayer(list, key, state, place,
                  {.color = look.underlay, .width = width, .drop = look.underlayOffset * size});
    if (look.outline.a > 0 && width > 0)
        EmitLayer(list, key, state, place, {.color = look.outline, .width = width, .isOutline = true});
    EmitLayer(list, key, state, place, {.color = look.face, .takesMarkup = true});
}

void TextLayout::EmitLayer(DrawList& list, const SortKey& key, DrawState state, const Matrix& place,
                           const Layer& layer) const {
    constexpr uint16_t corners[] = {0, 1, 2, 0, 2, 3};
    // ListLetters sorted the letters by page, so pages A, A, B give two meshes, of 8 and 4
    // vertices. Indices start at 0 in each mesh.
    for (size_t first = 0, end = 0; first < letters.size(); first = end) {
        state.texture = characters[letters[first]].glyph->page;
        while (end < letters.size() && characters[letters[end]].glyph->page == state.texture) ++end;
        const DrawList::Mesh mesh = list.Add(key, state, (end - first) * 4, (end - first) * 6);
        for (size_t i = 0; i < end - first; ++i) {
            EmitLetter(&mesh.vertices[i * 4], characters[letters[first + i]], place, layer);
            for (size_t c = 0; c < 6; ++c) mesh.indices[i * 6 + c] = static_cast<uint16_t>(i * 4 + corners[c]);
        }
    }
}

void TextLayout::EmitLetter(Vertex* corners, const Character& character, const Matrix& place,
                            const Layer& layer) const {
    const Glyph& glyph = *character.glyph;
    const float edge = layer.width + (character.markup.isBold ? boldness : 0);
    // The field reaches farther than most layers need.
    const float spare = std::max(0.0f, GlyphField::Outside - edge - softEdge);
    // The quad loses the unused margin on each side and the texture area loses the same share, or
    // the letter would be stretched: with 0.1 to spare, a place 1 wide and an area 0.2 wide, 0.02
    // is cut.
    const Vector2 cut(spare * glyph.area.width / glyph.place.width, spare * glyph.area.height / glyph.place.height);
    const float range = (GlyphField::Outside + GlyphField::Inside) * glyph.detail;
    Color color = layer.color;
    // A marked colour replaces the face colour but is multiplied by its alpha, so marked parts
    // fade with the text.
    if (layer.takesMarkup && character.markup.color) color = *character.markup.color * Color(1, 1, 1, color.a);

    for (int i = 0; i < 4; ++i) {
        // Corners run lower left, lower right, upper right, upper left, as the indices in
        // EmitLayer expect.
        const bool isRight = i == 1 || i == 2, isUpper = i >= 2;
        Vector2 at(isRight ? glyph.place.x + glyph.place.width - spare : glyph.place.x + spare,
                   isUpper ? glyph.place.y + glyph.place.height - spare : glyph.place.y + spare);
        // Sheared before the pen is added, so the base line stays put: a point 0.5 above it moves
        // right by 0.1.
        if (character.markup.isItalic) at.x += at.y * slant;
        at = character.pen + at * (size * character.scale) - Vector2(0, layer.drop);
        corners[i].position = place.Point(Vector3(at));
        corners[i].uv = {isRight ? glyph.area.x + glyph.area.width - cut.x : glyph.area.x + cut.x,
                         isUpper ? glyph.area.y + cut.y : glyph.area.y + glyph.area.height - cut.y};
        corners[i].color = Vertex::Pack(color);
        // The sign of the range tells the outline layer from the others.
        corners[i].extra = {GlyphField::At(edge), layer.isOutline ? -range : range};
    }
}

}  // namespace Engine
