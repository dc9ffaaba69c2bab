#include "presentation/skeletons/AllSkelanimSkinsLogger.h"

#include "engine/base/Log.h"

namespace Trazzle {

static const Engine::ComponentClass<AllSkelanimSkinsLogger> allSkelanimSkinsLogger("AllSkelanimSkinsLogger");

void AllSkelanimSkinsLogger::OnCreated() {
    if (!asset) asset = Owner().GetBelow<Engine::SkeletonAnimation>();
    if (!asset) asset = Owner().GetAbove<Engine::SkeletonAnimation>();
}

void AllSkelanimSkinsLogger::LogAllSKins() const {
    if (!asset || !asset->Data()) return;
    for (const auto& skin : asset->Data()->Skins()) Engine::Log::Info(skin->Name());
}

}  // namespace Trazzle
