#include "presentation/tweens/Nudge.h"

#include "engine/animation/Tweens.h"

namespace Trazzle {

void Nudge(Engine::Node& answer) {
    Engine::Tweens::Complete(&answer);
    Engine::Tweens::PunchScale(answer, answer.LocalScale() * 0.25f, 0.5f, 4).Id(&answer);
}

}  // namespace Trazzle
