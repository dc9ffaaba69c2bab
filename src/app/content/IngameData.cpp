#include "app/content/IngameData.h"

namespace Trazzle {

static const Engine::SettingsClass<IngameData> ingameData("IngameData");

void IngameData::SettingsGroup::Fields(Engine::FieldVisitor&) {}
void IngameData::Initialize() {}

}  // namespace Trazzle
