#include "screens/core/TransitionView.h"

#include "app/content/Content.h"
#include "app/content/ContentStorage.h"
#include "screens/core/UiCamera.h"

namespace Trazzle {

static const Engine::ComponentClass<TransitionView> component("TransitionView");

void Ui::Transition::TransitionViewCreator::Create() {
    const Engine::Node* blueprint = Content::Storage().BlueprintByType(CustomBlueprintType::TransitionView);
    if (!blueprint) return;
    Engine::Node& node = Engine::Instantiate(*blueprint, root.Get());
    node.SetLocalPosition({});
    node.SetName(blueprint->Name());
    createdObject = node.Get<AnimatorView>();
    if (createdObject) createdObject->Initialize();
}

}  // namespace Trazzle
