#include "liveops/board/BoardWatcher.h"

#include <cmath>

#include "engine/base/Clock.h"

namespace Trazzle {

static const Engine::ComponentClass<BoardWatcher> component("BoardWatcher");

namespace {

constexpr float quickness = 9;   // with which the eyes follow
constexpr float nearness = 260;  // of what they look at straight, in units of the canvas

}  // namespace

void BoardWatcher::OnLateUpdate() {
    const Engine::Node* target = nullptr;
    for (const auto& each : watched) {
        if (!target && each && each->IsActive()) target = each.Get();
    }
    if (!target) return;
    const float share = 1 - std::exp(-quickness * Engine::Clock::DeltaTime());
    for (const auto& pupil : pupils) {
        const Engine::Vector2 way = pupil->Parent()->ToLocal(target->Position()).XY();
        const Engine::Vector2 look = way * (reach / std::max(way.Length(), nearness));
        pupil->SetLocalPosition(Engine::Lerp(pupil->LocalPosition(), Engine::Vector3(look), share));
    }
}

}  // namespace Trazzle
