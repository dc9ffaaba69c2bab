#include "levels/objects/walls/RopeCutComponent.h"

#include <algorithm>

#include "levels/objects/walls/RopeCreateComponent.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

// A projectile touches some neighbours as well, and cuts only once.
static constexpr size_t shortestPiece = 4;

void RopeCutComponent::Enable() {
    RopeCreateComponent::OnRopeGenerated.Add(this, &RopeCutComponent::RopeCreateComponent_OnRopeGenerated);
}

void RopeCutComponent::Disable() {
    RopeCreateComponent::OnRopeGenerated.Remove(this, &RopeCutComponent::RopeCreateComponent_OnRopeGenerated);
}

void RopeCutComponent::RopeCreateComponent_OnRopeGenerated(Rope& generated, const RopeSegmentsRef& segments) {
    if (&generated != rope) return;
    ropeSegments = segments;
    cuts.clear();
    for (size_t i = 0; i + 1 < segments->size(); ++i)
        segments->at(i)->OnProjectileTouch.Add(this, &RopeCutComponent::RopeSegment_OnProjectileTouch);
}

void RopeCutComponent::RopeSegment_OnProjectileTouch(RopeSegment& segment) {
    const auto found = std::ranges::find(*ropeSegments, &segment, &Engine::Ref<RopeSegment>::Get);
    if (found == ropeSegments->end()) return;
    const auto place = static_cast<size_t>(found - ropeSegments->begin());
    const auto isNear = [place](size_t cut) { return std::max(cut, place) - std::min(cut, place) < shortestPiece; };
    if (std::ranges::any_of(cuts, isNear)) return;
    segment.Detach();
    cuts.insert(std::ranges::upper_bound(cuts, place), place);
    ShowCut(segment.Owner().Position());
    OnRopeCut.Raise(*rope, Pieces());
}

std::vector<RopeSegmentsRef> RopeCutComponent::Pieces() const {
    std::vector<RopeSegmentsRef> pieces;
    const auto add = [&](size_t from, size_t to) {
        if (from == to) return;
        const auto first = ropeSegments->begin();
        auto piece =
            std::make_shared<RopeSegments>(first + static_cast<ptrdiff_t>(from), first + static_cast<ptrdiff_t>(to));
        piece->push_back(piece->back());
        pieces.push_back(std::move(piece));
    };
    size_t from = 0;
    for (const size_t cut : cuts) add(std::exchange(from, cut), cut);
    add(from, ropeSegments->size() - 1);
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
