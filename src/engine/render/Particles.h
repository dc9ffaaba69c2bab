#pragma once

#include "engine/render/DrawList.h"
#include "engine/render/ParticleRecipe.h"

namespace Engine {

struct Particle {
    Vector2 position;
    Vector2 velocity;
    float age = 0;
    float lifetime = 1;
    float size = 1;
    float rotation = 0;
    float spin = 0;
    float flutter = 0;
    Color color;
    uint32_t sprite = 0;  // its place in the recipe
};

// The living particles of one system, the oldest first, in the space they were born in.
class Particles {
public:
    size_t Count() const { return living.size(); }
    void Clear() { living.clear(); }
    void Add(const Particle& particle) { living.push_back(particle); }

    void Move(const ParticleRecipe& recipe, Vector2 gravity, float seconds);
    // The matrix leads into the world.
    void Draw(DrawList& list, const SortKey& key, DrawState state, const ParticleRecipe& recipe, const Matrix& place,
              Color tint) const;
    Rect Bounds(const ParticleRecipe& recipe, const Matrix& place) const;

private:
    std::vector<Particle> living;
};

}  // namespace Engine
