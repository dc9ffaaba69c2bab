#include "screens/level/ResultScreen.h"

namespace Trazzle::Ui {

static const Engine::ComponentClass<ResultScreen> component("ResultScreen");

}  // namespace Trazzle::Ui
