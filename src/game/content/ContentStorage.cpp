/*
 * Registers ContentStorage as a settings asset and shows its five collections to the field
 * visitor.
 */
#include "game/content/ContentStorage.h"

#include "game/types/ScreenType.h"

namespace Trazzle {

static const Engine::SettingsClass<ContentStorage> contentStorage("ContentStorage");

void ContentStorage::Fields(Engine::FieldVisitor& visit) {
    FIELDS(levelObjects, blueprints, projectileBlueprints, guiScreens, multipleRewardItems);
}

}  // namespace Trazzle
