#include "engine/render/ParticleRecipe.h"

namespace Engine {

void ParticleRecipe::Fields(FieldVisitor& visit) {
    FIELDS(duration, rate, ratePerUnit, bursts, mostParticles, shape, isInWorld, lifetime, speed, size, rotation, spin,
           flutter, palette, sprites, spriteChoice, gravity, drag, stretch, sizeOverLife, colorOverLife);
}

}  // namespace Engine
