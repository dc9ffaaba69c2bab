#include "screens/menu/UiMainMenuScreen.h"

namespace Trazzle::Ui {

static const Engine::ComponentClass<UiMainMenuScreen> component("UiMainMenuScreen");

}  // namespace Trazzle::Ui
