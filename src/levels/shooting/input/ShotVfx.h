#pragma once

#include "engine/base/Tracked.h"

namespace Trazzle {

// The flash and the sound of a shot.
// PROVISIONAL: neither.
class ShotVfx : public Engine::Tracked {};
class PortalShotVfx final : public ShotVfx {};

}  // namespace Trazzle
