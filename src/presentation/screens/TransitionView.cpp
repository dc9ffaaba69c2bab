#include "presentation/screens/TransitionView.h"

#include "game/content/Content.h"
#include "game/content/ContentStorage.h"
#include "presentation/screens/UiCamera.h"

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
