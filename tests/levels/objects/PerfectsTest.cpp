#include "game/SceneActorLifecycle.h"
#include "levels/LevelContentTest.h"
#include "levels/flow/LevelAnnouncersController.h"
#include "levels/targets/shooters/Shooter.h"

using namespace Trazzle;
using Engine::Vector3;

namespace {

class PerfectsTest : public LevelContentTest {
protected:
    PerfectsTest() {
        AddAsset("perfects", "settings", R"({
            "type": "PerfectsSettings",
            "data": [{"type": "Headshot", "minDelayForNextReceive": 1}, {"type": "Bodyshot", "minDelayForNextReceive": 0.1}]
        })");
        AddAsset("picture", "template",
                 R"({"components": [{"type": "Announcer", "spriteRenderer": "@"}, {"type": "SpriteRenderer"}]})");
        AddAsset("announcers", "settings", R"({
            "type": "AnnouncerSettings", "announcerBlueprint": "picture", "announcersMinDelay": 0.5, "lifeTime": 1,
            "offsetY": 10, "moveCurve": {"keys": [{"time": 0, "value": 0}, {"time": 1, "value": 1}]}
        })");
        OpenContent();
        Settings().currencySettings = Engine::Assets::Load<PerfectsSettings>("perfects");
        Settings().announcerSettings = Engine::Assets::Load<AnnouncerSettings>("announcers");
        SceneActorLifecycle::Initialize();
        PerfectsManager::Initialize();
        PerfectsManager::OnPerfectReceived.Add(
            [this](PerfectType type, Vector3, LevelTarget*) { seen.push_back(type); });
    }
    ~PerfectsTest() override { PerfectsManager::Deinitialize(); }

    std::vector<PerfectType> seen;
};

TEST_F(PerfectsTest, AKindRestsAfterEachPerfectWhateverTheTarget) {
    auto& first = Engine::Node::Create().Add<Shooter>();
    auto& second = Engine::Node::Create().Add<Shooter>();
    PerfectsManager::PerfectReceiveNotify(PerfectType::Headshot, {}, &first);
    PerfectsManager::PerfectReceiveNotify(PerfectType::Bodyshot, {}, &first);
    Play(0.5);
    PerfectsManager::PerfectReceiveNotify(PerfectType::Headshot, {}, &second);
    EXPECT_EQ(seen, (std::vector{PerfectType::Headshot, PerfectType::Bodyshot}));
    Play(0.6);
    PerfectsManager::PerfectReceiveNotify(PerfectType::Headshot, {}, &second);
    EXPECT_EQ(seen.size(), 3u);
}

TEST_F(PerfectsTest, PicturesOfOneTargetFollowEachOtherAndThoseOfTwoRunSideBySide) {
    AnnouncersQueue queue;
    auto& first = Engine::Node::Create().Add<Shooter>();
    auto& second = Engine::Node::Create().Add<Shooter>();
    queue.Add(&first, {PerfectType::Headshot, 0.1f, {}});
    queue.Add(&first, {PerfectType::Boom, 0.5f, {}});
    queue.Add(&second, {PerfectType::Legshot, 0.1f, {}});
    std::vector<PerfectType> shown;
    const auto advance = [&](float seconds) {
        shown.clear();
        queue.Advance(seconds, [&](const AnnouncersQueue::DelayData& data) { shown.push_back(data.perfectType); });
        return shown;
    };
    EXPECT_EQ(advance(0.05f).size(), 0u);
    EXPECT_EQ(advance(0.1f), (std::vector{PerfectType::Headshot, PerfectType::Legshot}));
    EXPECT_EQ(advance(0.4f).size(), 0u);
    EXPECT_EQ(advance(0.2f), std::vector{PerfectType::Boom});
}

TEST_F(PerfectsTest, APictureRisesAndItsOldEndDoesNotCutTheNextOneShort) {
    LevelAnnouncersController announcers;
    announcers.Initialize();
    announcers.ShowAnnouncer(nullptr, 1, {}, &Settings().announcerSettings->moveCurve, nullptr, nullptr);
    auto* picture = Engine::Scene::Find<Levels::Announcer>();
    ASSERT_NE(picture, nullptr);
    Play(0.5);
    EXPECT_NEAR(picture->Owner().Position().y, 5, 0.5);
    announcers.Deinitialize();
    EXPECT_FALSE(picture->IsActive());

    announcers.Initialize();
    announcers.ShowAnnouncer(nullptr, 1, {}, nullptr, nullptr, nullptr);
    ASSERT_TRUE(picture->IsActive());
    Play(0.8);
    EXPECT_TRUE(picture->IsActive());
    Play(0.3);
    EXPECT_FALSE(picture->IsActive());
    announcers.Deinitialize();
}

}  // namespace
