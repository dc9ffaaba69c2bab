/*
 * Builds the two bodies from flat outlines. Each outline is drawn around the middle of a face,
 * then Place pushes it towards the viewer and turns it to its side of the body. Shape fills two
 * lists that have to fit together: the balls, whose hull is the silhouette, and the faces, which
 * are painted in list order, so that later ones lie on top.
 */
#include "engine/render/Mesh.h"

#include "engine/storage/ContentReader.h"

namespace Engine {

namespace {

const RecordAsset<Mesh> mesh("mesh");

// Lengths in units at the scale of the world's figures.
constexpr float CoinRadius = 3, CoinHalfThickness = 0.6f;
constexpr int CoinCorners = 32;
constexpr float DiceHalf = 4, DiceRounding = 1.1f, DiceGap = 0.25f, PipRadius = 0.8f, PipDistance = 2;

using Outline = std::vector<Vector2>;

Outline Circle(Vector2 center, float radius, int corners) {
    Outline outline;
    for (int i = 0; i < corners; ++i)
        outline.push_back(center + Rotated({radius, 0}, 360.0f * static_cast<float>(i) / static_cast<float>(corners)));
    return outline;
}

// Five corners for each of the four roundings, from 0 to 90 degrees in steps of 22.5. For i = 7
// the quarter is 90 and the corner lies at 90 + 2 * 22.5 = 135 degrees.
Outline RoundedSquare(float half, float rounding) {
    Outline outline;
    for (int i = 0; i < 20; ++i) {
        const float quarter = static_cast<float>(i / 5) * 90;
        const Vector2 center = Rotated(Vector2(half - rounding, half - rounding), quarter);
        outline.push_back(center + Rotated({rounding, 0}, quarter + static_cast<float>(i % 5) * 22.5f));
    }
    return outline;
}

// A face that lies at a distance before the centre, turned from the front to its side of the body.
Mesh::Face Place(const Outline& outline, float distance, Quaternion turn, Mesh::Tone tone) {
    Mesh::Face face{{}, tone};
    for (Vector2 corner : outline) face.corners.push_back(turn * Vector3(corner, -distance));
    return face;
}

// The spots of a number on a dice.
std::vector<Vector2> Pips(int number) {
    std::vector<Vector2> pips;
    // An odd number has one spot in the middle, and the rest come as opposite pairs: 5 is the
    // middle and two pairs, 6 is three pairs. The table of pairs ends there, so numbers above 7
    // would read past it.
    if (number % 2 == 1) pips.push_back({});
    const Vector2 pairs[] = {{-1, 1}, {1, 1}, {-1, 0}};
    for (int i = 0; i < number / 2; ++i) {
        pips.push_back(pairs[i] * PipDistance);
        pips.push_back(-pairs[i] * PipDistance);
    }
    return pips;
}

}  // namespace

void Mesh::Shape(Kind newKind) {
    kind = newKind;
    // Both lists start empty, as a body may be given another kind later.
    balls.clear();
    faces.clear();
    if (kind == Kind::Coin) {
        bodyTone = Tone::Shade;
        for (const float turn : {0.0f, 180.0f}) {
            const Quaternion side = Quaternion::Euler({0, turn, 0});
            faces.push_back(Place(Circle({}, CoinRadius, CoinCorners), CoinHalfThickness, side, Tone::Lit));
            // Balls without a radius are mere points: the corners of both rims alone span the
            // coin.
            for (Vector3 corner : faces.back().corners) balls.push_back({corner, 0});
            // The smaller disc and the bar lie in the same plane as the large one, so only their
            // order puts them on top.
            faces.push_back(Place(Circle({}, CoinRadius * 0.7f, CoinCorners), CoinHalfThickness, side, Tone::Shade));
            const Outline bar{{-0.5f, -1.2f}, {0.5f, -1.2f}, {0.5f, 1.2f}, {-0.5f, 1.2f}};
            faces.push_back(Place(bar, CoinHalfThickness, side, Tone::Light));
        }
        return;
    }
    bodyTone = Tone::Edge;
    // The centres lie at 4 - 1.1 = 2.9, so that with their radius the balls reach exactly to the
    // faces at 4.
    constexpr float inner = DiceHalf - DiceRounding;
    for (int i = 0; i < 8; ++i)
        balls.push_back({{i & 1 ? inner : -inner, i & 2 ? inner : -inner, i & 4 ? inner : -inner}, DiceRounding});
    // In the order of the numbers: turn i carries i + 1 spots. Opposite sides add up to seven,
    // such as the first and the last.
    const Vector3 turns[] = {{0, 0, 0}, {90, 0, 0}, {0, -90, 0}, {0, 90, 0}, {-90, 0, 0}, {0, 180, 0}};
    for (int i = 0; i < 6; ++i) {
        const Quaternion side = Quaternion::Euler(turns[i]);
        faces.push_back(Place(RoundedSquare(DiceHalf - DiceGap, DiceRounding), DiceHalf, side, Tone::Lit));
        for (Vector2 pip : Pips(i + 1)) faces.push_back(Place(Circle(pip, PipRadius, 16), DiceHalf, side, Tone::Mark));
    }
}

void Mesh::Fields(FieldVisitor& visit) {
    Kind chosen = kind;
    visit("kind", chosen);
    // Only the kind is a field; balls and faces follow from it and are rebuilt when it changes.
    if (chosen != kind) Shape(chosen);
}

}  // namespace Engine
