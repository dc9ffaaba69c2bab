#include "levels/shooting/weapons/GravitygunAimVfx.h"

#include "presentation/effects/EffectKeys.h"

namespace Trazzle {

static const Engine::ComponentClass<GravitygunAimVfx> gravitygunAimVfx("GravitygunAimVfx");

void GravitygunAimVfx::Initialize(WeaponSkinType) {
    beam.Initialize(EffectKeys::FxWeaponGraviGunAiming, {1, 3, 5}, {4}, &Owner());
}

}  // namespace Trazzle
