#pragma once

#include "engine/base/Curve.h"
#include "engine/render/EmissionShape.h"
#include "engine/render/Gradient.h"
#include "engine/render/Sprite.h"

namespace Engine {

// A number drawn anew for each particle. In content: [from, to].
struct FloatRange {
    float from = 0;
    float to = 0;

    float Pick(Random& random) const { return from == to ? from : random.Range(from, to); }
    void Fields(FieldVisitor& visit) { FIELDS(from, to); }
};

// Many particles at once, so many seconds after the start.
struct ParticleBurst {
    float time = 0;
    FloatRange count{10, 10};

    void Fields(FieldVisitor& visit) { FIELDS(time, count); }
};

enum class SpriteChoice { Random = 0, OverLife = 1 };  // one for each particle, or all in turn as a flip-book
ENUM_NAMES(SpriteChoice, Random, OverLife)

// Everything authored about the particles of one system. Lengths are units of the node, angles degrees, times seconds.
struct ParticleRecipe {
    // When they come
    float duration = 1;
    float rate = 0;         // in a second
    float ratePerUnit = 0;  // on the way of the node
    std::vector<ParticleBurst> bursts;
    int mostParticles = 500;
    EmissionShape shape;
    // Particles stay where they are when the node moves on.
    bool isInWorld = false;

    // What each begins with
    FloatRange lifetime{1, 1};
    FloatRange speed;
    FloatRange size{1, 1};  // of the sprite's longer side
    FloatRange rotation;
    FloatRange spin;                   // in a second
    FloatRange flutter;                // in a second: turns about the particle's own height, as falling paper does
    std::vector<Color> palette;        // one for each; white without any
    std::vector<Ref<Sprite>> sprites;  // plain squares without any
    SpriteChoice spriteChoice = SpriteChoice::Random;

    // What becomes of them
    float gravity = 0;   // units per second squared, down in the world
    float drag = 0;      // the share of speed lost in a second, while it is small
    float stretch = 0;   // seconds of its way by which a particle is drawn out; it then points where it flies
    Curve sizeOverLife;  // multiplies the size; an empty one changes nothing
    Gradient colorOverLife;

    void Fields(FieldVisitor& visit);
};

}  // namespace Engine
