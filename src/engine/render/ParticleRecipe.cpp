#include "engine/render/ParticleRecipe.h"

namespace Engine {

void ParticleRecipe::Fields(FieldVisitor& visit) {
    visit("duration", duration);
    visit("rate", rate);
    visit("ratePerUnit", ratePerUnit);
    visit("bursts", bursts);
    visit("mostParticles", mostParticles);
    visit("shape", shape);
    visit("isInWorld", isInWorld);
    visit("lifetime", lifetime);
    visit("speed", speed);
    visit("size", size);
    visit("rotation", rotation);
    visit("spin", spin);
    visit("flutter", flutter);
    visit("palette", palette);
    visit("sprites", sprites);
    visit("spriteChoice", spriteChoice);
    visit("gravity", gravity);
    visit("drag", drag);
    visit("stretch", stretch);
    visit("sizeOverLife", sizeOverLife);
    visit("colorOverLife", colorOverLife);
}

}  // namespace Engine
