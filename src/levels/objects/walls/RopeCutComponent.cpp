#include "levels/objects/walls/RopeCutComponent.h"

#include <algorithm>

#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "levels/objects/walls/RopeCreateComponent.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

// A projectile touches some neighbours as well, and cuts only once.
static constexpr size_t shortestPiece = 3;
// Of its velocity, that the new ends get. Without it a rope that has been hanging straight could come down standing.
static constexpr float takenAlong = 0.2f;

static void TakeAlong(const RopeSegment* end, Engine::Vector2 velocity) {
    Engine::Rigidbody* body = end ? end->MainRigidbody2D() : nullptr;
    if (body) body->SetVelocity(body->Velocity() + velocity * takenAlong);
}

void RopeCutComponent::Enable() {
    listening.To(RopeCreateComponent::OnRopeGenerated, this, &RopeCutComponent::RopeCreateComponent_OnRopeGenerated);
    listening.To(RopeCreateComponent::OnRopeDestroyed, this, &RopeCutComponent::RopeCreateComponent_OnRopeDestroyed);
}

void RopeCutComponent::Disable() { ForgetCuts(); }

void RopeCutComponent::RopeCreateComponent_OnRopeGenerated(Rope& generated, const RopeSegmentsRef& segments) {
    if (&generated != rope) return;
    ForgetCuts();
    ropeSegments = segments;
    for (size_t i = 0; i + 1 < segments->size(); ++i)
        segments->at(i)->OnProjectileTouch.Add(this, &RopeCutComponent::RopeSegment_OnProjectileTouch);
}

void RopeCutComponent::RopeCreateComponent_OnRopeDestroyed(Rope& destroyed) {
    if (&destroyed == rope) ForgetCuts();
}

void RopeCutComponent::ForgetCuts() {
    for (const Cut& cut : cuts) {
        if (cut.end) Content::Management().DestroyObject(&cut.end->Owner());
    }
    cuts.clear();
}

void RopeCutComponent::RopeSegment_OnProjectileTouch(RopeSegment& segment, Engine::Vector2 velocity) {
    const auto found = std::ranges::find(*ropeSegments, &segment, &Engine::Ref<RopeSegment>::Get);
    if (found == ropeSegments->end()) return;
    const auto place = static_cast<size_t>(found - ropeSegments->begin());
    const auto isNear = [place](const Cut& cut) {
        return std::max(cut.place, place) - std::min(cut.place, place) < shortestPiece;
    };
    if (std::ranges::any_of(cuts, isNear)) return;
    segment.Detach();
    RopeSegment* end = AddEnd(place);
    cuts.insert(std::ranges::upper_bound(cuts, place, {}, &Cut::place), {place, end});
    TakeAlong(&segment, velocity);
    TakeAlong(end, velocity);
    ShowCut(segment.Owner().Position());
    OnRopeCut.Raise(*rope, Pieces());
}

// Nothing above the first segment.
RopeSegment* RopeCutComponent::AddEnd(size_t place) const {
    if (place == 0) return nullptr;
    const RopeSegment& below = *ropeSegments->at(place);
    Engine::Rigidbody* above = ropeSegments->at(place - 1)->MainRigidbody2D();
    RopeSegment* end = Content::Management().CreateRopeSegment(&rope->Owner());
    if (!end || !above) return end;
    end->Owner().SetPosition(below.Owner().Position());
    end->Owner().SetRotation(above->Owner().Rotation());
    end->MainRigidbody2D()->SetGravityScale(above->GravityScale());
    end->MainRigidbody2D()->SetVelocity(above->Velocity());
    end->Initialize(above, above->Owner().ToLocal(below.Owner().Position()).XY());
    end->Enable();
    return end;
}

std::vector<RopeSegmentsRef> RopeCutComponent::Pieces() const {
    std::vector<RopeSegmentsRef> pieces;
    const auto add = [&](size_t from, size_t to, const Engine::Ref<RopeSegment>& end) {
        auto piece = std::make_shared<RopeSegments>();
        for (size_t i = from; i < to; ++i) piece->push_back(ropeSegments->at(i));
        if (end) piece->push_back(end);
        if (piece->empty()) return;
        piece->push_back(piece->back());
        pieces.push_back(std::move(piece));
    };
    size_t from = 0;
    for (const Cut& cut : cuts) add(std::exchange(from, cut.place), cut.place, cut.end);
    add(from, ropeSegments->size() - 1, nullptr);
    return pieces;
}

void RopeCutComponent::ShowCut(Engine::Vector3 place) const {
    if (effect) {
        effect->Owner().SetPosition(place);
        effect->Play();
    }
    SoundManager::Instance()->PlaySound(soundKey);
}

}  // namespace Trazzle
