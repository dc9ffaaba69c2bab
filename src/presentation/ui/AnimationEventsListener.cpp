#include "presentation/ui/AnimationEventsListener.h"

#include "engine/scene/ComponentMethods.h"

namespace Trazzle {

static const Engine::ComponentClass<AnimationEventsListener> component("AnimationEventsListener");
static const Engine::ComponentMethods<AnimationEventsListener> methods{
    {"AnimationEvent", &AnimationEventsListener::AnimationEvent}};

}  // namespace Trazzle
