#include "screens/level/IngameScreen.h"

namespace Trazzle::Ui {

static const Engine::ComponentClass<IngameScreen> component("IngameScreen");

}  // namespace Trazzle::Ui
