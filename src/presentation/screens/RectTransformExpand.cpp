#include "presentation/screens/RectTransformExpand.h"

#include "core/init/Scheduler.h"

namespace Trazzle {

using Modules::General::Scheduler;

static const Engine::ComponentClass<RectTransformExpand> component("RectTransformExpand");

void RectTransformExpand::Fields(Engine::FieldVisitor& visit) {
    FIELDS(currentRectTransform, textToCheck, expandFactor);
}

void RectTransformExpand::Initialize() {
    if (!currentRectTransform) currentRectTransform = Get<Engine::RectTransform>();
    textToCheck->OnPreRender().Add(this, &RectTransformExpand::TextToCheck_OnPreRender);
    Refresh();
}

void RectTransformExpand::Deinitialize() {
    textToCheck->OnPreRender().Remove(this, &RectTransformExpand::TextToCheck_OnPreRender);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

void RectTransformExpand::TextToCheck_OnPreRender() {
    Scheduler::Instance().CallMethodWithDelay(this, {this, &RectTransformExpand::Refresh}, 0);
}

void RectTransformExpand::Refresh() {
    const Engine::Vector2 wanted = textToCheck->PreferredSize();
    const Engine::Vector2 room = textToCheck->Box().Size();
    currentRectTransform->SetSize(Engine::Vector2(std::min(wanted.x, room.x), std::min(wanted.y, room.y)) *
                                  expandFactor);
}

}  // namespace Trazzle
