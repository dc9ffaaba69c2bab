#pragma once

#include "engine/animation/skeleton/SkeletonPlayer.h"
#include "engine/render/Renderer.h"

namespace Engine {

// A skeleton in the world. Mirrored by turning its node 180 degrees about y, or by a negative scale.
class SkeletonAnimation final : public Renderer, public SkeletonPlayer {
public:
    Color Tint() const { return tint; }
    void SetTint(Color value) { tint = value; }

    // Draws the skeleton in parts, so that other things can stand between them: a new part begins at each of the slots
    // named in content, and each gets the order of its place in the list. An empty list draws it as one again.
    size_t PartCount() const { return partSlots.size() + 1; }
    void SetPartOrders(std::vector<int> orders);
    const std::vector<int>& PartOrders() const { return partOrders; }

    Matrix Space() const override { return Owner().World(); }
    Rect Bounds() const override;
    void Draw(DrawList& list) override;

    void Fields(FieldVisitor& visit) override;
    void OnCreated() override { Initialize(false); }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Animate(float seconds) { Update(seconds); }

    Color tint;
    std::vector<std::string> partSlots;
    std::vector<int> partOrders;
};

}  // namespace Engine
