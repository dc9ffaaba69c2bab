#include "EngineTest.h"
#include "levels/shooting/weapons/WeaponReload.h"

using namespace Trazzle;

namespace {

class WeaponReloadTest : public EngineTest {};

TEST_F(WeaponReloadTest, TakesRealTimeFromTheNextFrameOn) {
    std::string events;
    WeaponReload::OnWeaponReloadBegin.Add([&] { events += "begin "; });
    WeaponReload::OnWeaponReloadEnd.Add([&] { events += "end "; });
    Engine::Clock::SetTimeScale(0);
    WeaponReload reload(0.5f);
    reload.ReloadWeapon({&reload, [&] { events += "first "; }});
    EXPECT_EQ(events, "");
    Play(0.3);
    EXPECT_EQ(events, "begin ");

    reload.ReloadWeapon({&reload, [&] { events += "second "; }});
    Play(0.4);
    EXPECT_TRUE(reload.IsReloadingNow());
    Play(0.2);
    EXPECT_EQ(events, "begin begin second end ");
    EXPECT_FALSE(reload.IsReloadingNow());
}

}  // namespace
