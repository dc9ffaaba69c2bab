/*
 * Ages and moves particles, turns them into textured quads and works out the rectangle around
 * them. Move changes the particles step by step, while Draw and Bounds just read them. For each
 * particle Draw picks a sprite, takes corners and texture coordinates from its Picture and
 * directions from its Axes, and joins the two in the space that the matrix leads to. The order of
 * the particles is kept throughout, since it is also the order in which their quads are added.
 */
#include "engine/render/Particles.h"

namespace Engine {

namespace {

// The back of fluttering paper.
constexpr Color backShade(0.8f, 0.8f, 0.8f);

// A sprite made as long as 1, around its pivot, with the rim of empty pixels that softens its edges.
struct Picture {
    const Texture* page = nullptr;
    Vector2 low{-0.5f, -0.5f}, high{0.5f, 0.5f};
    // The lower edge has the greater v, as v runs down the page.
    Vector2 uvLow{0, 1}, uvHigh{1, 0};

    explicit Picture(const Sprite* sprite) {
        if (!sprite || !sprite->Page()) return;
        page = sprite->Page();
        const Sprite::Description& shape = sprite->Shape();
        // At least 1, so that an empty shape does not divide by zero.
        const float longer = std::max({shape.size.x, shape.size.y, 1.0f});
        const Vector2 rim(1, 1);
        // With size 40 x 20, pivot (0.5, 0.5), offset (4, 2) and an area of 30 x 16, low is (-17,
        // -9) / 40 = (-0.425, -0.225) and high is (0.375, 0.225), rim included.
        low = (shape.offset - rim - shape.pivot * shape.size) / longer;
        high = low + (shape.area.Size() + rim * 2) / longer;
        const Vector2 pixel(1 / static_cast<float>(page->Width()), 1 / static_cast<float>(page->Height()));
        uvLow = Vector2(shape.area.x - rim.x, shape.area.y + shape.area.height + rim.y) * pixel;
        uvHigh = Vector2(shape.area.x + shape.area.width + rim.x, shape.area.y - rim.y) * pixel;
    }
};

const Sprite* SpriteOf(const Particle& particle, const ParticleRecipe& recipe) {
    const size_t count = recipe.sprites.size();
    if (count == 0) return nullptr;
    size_t index = particle.sprite;
    // At age 0.5 of a lifetime of 2, four sprites give index 0.25 * 4 = 1.
    if (recipe.spriteChoice == SpriteChoice::OverLife)
        index = static_cast<size_t>(particle.age / particle.lifetime * static_cast<float>(count));
    // An index past the end, chosen or computed, falls back to the last sprite.
    return recipe.sprites[std::min(index, count - 1)].Get();
}

// The picture's own axes in the space of the particle, as long as the particle is.
struct Axes {
    Vector2 right, up;
    bool isBack = false;

    Axes(const Particle& particle, const ParticleRecipe& recipe, float part) {
        const float size =
            recipe.sizeOverLife.IsEmpty() ? particle.size : particle.size * recipe.sizeOverLife.Evaluate(part);
        // Stays 0 without stretch, and so does a particle at rest; both then turn by their
        // rotation, as there is no direction to follow.
        const float speed = recipe.stretch > 0 ? particle.velocity.Length() : 0;
        if (speed > 0) {
            const Vector2 ahead = particle.velocity / speed;
            // Velocity (3, 4), size 1 and stretch 0.2 give a length of 1 + 5 * 0.2 = 2, so right
            // is (1.2, 1.6), while up keeps the plain size.
            right = ahead * (size + speed * recipe.stretch);
            up = Vector2(-ahead.y, ahead.x) * size;
        } else {
            const float angle = particle.rotation * DegreesToRadians;
            right = Vector2(std::cos(angle), std::sin(angle)) * size;
            up = {-right.y, right.x};
        }
        if (particle.flutter == 0) return;
        // Flutter counts degrees per second: at 180 the paper is edge-on after half a second and
        // shows its back, upside down, after a whole one.
        const float turn = std::cos(particle.flutter * particle.age * DegreesToRadians);
        isBack = turn < 0;
        up = up * turn;
    }
};

// No value of the curve is higher: each piece stays within its keys and the points that pull it, a third of its length
// away.
float Ceiling(const Curve& curve) {
    const std::vector<Keyframe>& keys = curve.Keys();
    // Needs at least one key; Bounds asks for that first.
    float highest = keys.front().value;
    for (size_t i = 1; i < keys.size(); ++i) {
        const Keyframe &a = keys[i - 1], &b = keys[i];
        highest = std::max(highest, b.value);
        // An infinite slope would make the ceiling infinite, so here the keys alone count.
        if (!std::isfinite(a.outSlope) || !std::isfinite(b.inSlope)) continue;
        const float third = (b.time - a.time) / 3;
        // Two keys of value 0 at times 0 and 1 with slopes 3 and -3 give 1, though the curve
        // itself peaks at 0.75.
        highest = std::max({highest, a.value + a.outSlope * third, b.value - b.inSlope * third});
    }
    return highest;
}

}  // namespace

void Particles::Move(const ParticleRecipe& recipe, Vector2 gravity, float seconds) {
    // Dividing keeps the factor above 0 however long the step is, so drag slows but never
    // reverses. Drag 2 over half a second leaves 1 / (1 + 1) = 0.5.
    const float kept = 1 / (1 + std::max(recipe.drag, 0.0f) * seconds);
    for (Particle& particle : living) {
        particle.age += seconds;
        // The velocity changes first, and the position then moves with the new one; swapping the
        // two lines would change every path.
        particle.velocity = (particle.velocity + gravity * seconds) * kept;
        particle.position += particle.velocity * seconds;
        particle.rotation += particle.spin * seconds;
    }
    // Written as a negation so that an age or lifetime that is not a number also ends the
    // particle. The rest keep their order.
    std::erase_if(living, [](const Particle& particle) { return !(particle.age < particle.lifetime); });
}

void Particles::Draw(DrawList& list, const SortKey& key, DrawState state, const ParticleRecipe& recipe,
                     const Matrix& place, Color tint) const {
    const Sprite* sprite = nullptr;
    Picture picture(nullptr);
    // Keeps the last picture, as neighbours often share a sprite and its corners need not be
    // worked out again.
    const auto choose = [&](const Particle& particle) {
        const Sprite* next = SpriteOf(particle, recipe);
        if (next != sprite) picture = Picture(next);
        sprite = next;
    };

    // Runs end where the texture changes instead of being gathered by texture, which would alter
    // what covers what. Pages A, A, B, A make three meshes.
    for (size_t first = 0, end = 0; first < living.size(); first = end) {
        // As many as share a texture are added together.
        choose(living[first]);
        state.texture = picture.page;
        for (end = first + 1; end < living.size(); ++end) {
            const Sprite* next = SpriteOf(living[end], recipe);
            if ((next ? next->Page() : nullptr) != state.texture) break;
        }
        const DrawList::Mesh mesh = list.Add(key, state, (end - first) * 4, (end - first) * 6);
        const auto isAlike = [&](const Particle& particle) { return SpriteOf(particle, recipe) == sprite; };
        // Must come before the loop below, whose calls of choose change the sprite that this
        // compares with.
        if (sprite && std::all_of(living.begin() + first, living.begin() + end, isAlike)) list.NoteSprite(*sprite);
        for (size_t i = first; i < end; ++i) {
            const Particle& particle = living[i];
            choose(particle);
            const float part = particle.age / particle.lifetime;
            const Axes axes(particle, recipe, part);
            const Vector3 center = place.Point(Vector3(particle.position));
            const Vector3 right = place.Direction(axes.right), up = place.Direction(axes.up);
            const Color color =
                particle.color * recipe.colorOverLife.Evaluate(part) * tint * (axes.isBack ? backShade : Color());
            const uint32_t packed = Vertex::Pack(color);
            const auto corner = [&](Vector2 at, Vector2 uv) {
                return Vertex{center + right * at.x + up * at.y, uv, packed, {}};
            };
            Vertex* vertices = &mesh.vertices[(i - first) * 4];
            vertices[0] = corner(picture.low, picture.uvLow);
            vertices[1] = corner({picture.high.x, picture.low.y}, {picture.uvHigh.x, picture.uvLow.y});
            vertices[2] = corner(picture.high, picture.uvHigh);
            vertices[3] = corner({picture.low.x, picture.high.y}, {picture.uvLow.x, picture.uvHigh.y});
            // Indices count from the first corner of this mesh, so the third particle of a run
            // starts at 8.
            const auto base = static_cast<uint16_t>((i - first) * 4);
            const uint16_t corners[] = {0, 1, 2, 0, 2, 3};
            for (size_t k = 0; k < 6; ++k) mesh.indices[(i - first) * 6 + k] = static_cast<uint16_t>(base + corners[k]);
        }
    }
}

Rect Particles::Bounds(const ParticleRecipe& recipe, const Matrix& place) const {
    if (living.empty()) return {};
    const float growth = recipe.sizeOverLife.IsEmpty() ? 1 : Ceiling(recipe.sizeOverLife);
    // Starts at a particle and not at zero, which would pull the origin into the rectangle.
    Vector2 low = place.Point(living[0].position), high = low;
    // One reach, that of the largest particle, widens all four sides.
    float reach = 0;
    for (const Particle& particle : living) {
        const Vector2 position = place.Point(particle.position);
        low = {std::min(low.x, position.x), std::min(low.y, position.y)};
        high = {std::max(high.x, position.x), std::max(high.y, position.y)};
        const float stretch = recipe.stretch > 0 ? particle.velocity.Length() * recipe.stretch : 0;
        reach = std::max(reach, particle.size * growth + stretch);
    }
    // Sizes are in the particles' own space; the longer axis of the matrix brings them into the
    // world.
    reach *= std::max(place.right.Length(), place.up.Length());
    return Rect::FromMinMax(low - Vector2(reach, reach), high + Vector2(reach, reach));
}

}  // namespace Engine
