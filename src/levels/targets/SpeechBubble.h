#pragma once

#include "engine/scene/Component.h"

namespace Trazzle {

// What a target says.
// PROVISIONAL: an empty bubble.
class SpeechBubble final : public Engine::Component {};

}  // namespace Trazzle
