#include "presentation/screens/UiCamera.h"

#include "presentation/screens/MeshScale.h"
#include "presentation/screens/TransitionView.h"

namespace Trazzle {

static const Engine::ComponentClass<UiCamera> component("UiCamera");

void UiCamera::Initialize() {
    skullCreator = std::make_shared<Ui::Transition::TransitionViewCreator>(uiCamera ? &uiCamera->Owner() : &Owner());
    skullCreator->Create();
    scaleIn = std::make_shared<MeshScaleIn>(skullCreator->CreatedObject());
    scaleOut = std::make_shared<MeshScaleOut>(skullCreator->CreatedObject());
}

}  // namespace Trazzle
