#include "game/Settings.h"

#include "EngineTest.h"
#include "game/IngameData.h"
#include "levels/flow/AnnouncerSettings.h"
#include "levels/objects/hazards/LaserSettings.h"

using namespace Trazzle;

TEST_F(EngineTest, SettingsAreFoundByTheirClass) {
    EXPECT_EQ(&Settings<LaserSettings>(), IngameData::Settings().laserSettings.Get());
    EXPECT_EQ(&Settings<AnnouncerSettings>("SkullAnnouncerSettings"),
              IngameData::Settings().skullAnnouncerSettings.Get());
    EXPECT_THROW(Settings<LaserSettings>("AnnouncerSettings"), Engine::MissingReference) << "of another class";
}
