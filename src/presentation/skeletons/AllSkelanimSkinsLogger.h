#pragma once

#include "engine/animation/skeleton/SkeletonAnimation.h"

namespace Trazzle {

// Helps authors: writes the names of all skins of a skeleton to the log.
class AllSkelanimSkinsLogger final : public Engine::Component {
public:
    void LogAllSKins() const;

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(asset); }
    // Without a skeleton it takes the nearest one, below before above.
    void OnCreated() override;

private:
    Engine::Ref<Engine::SkeletonAnimation> asset;
};

}  // namespace Trazzle
