#include "engine/ui/UiSystem.h"

#include "engine/scene/FrameLoop.h"
#include "engine/ui/Layout.h"

namespace Engine {

namespace {

void SettleLayout(float) { Layout::AnnounceDimensions(); }

}  // namespace

void UiSystem::Start() { FrameLoop::At(Phase::Layout).Add(&SettleLayout); }

void UiSystem::Stop() { FrameLoop::At(Phase::Layout).Remove(&SettleLayout); }

}  // namespace Engine
