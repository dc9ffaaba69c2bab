#include <cmath>

#include "BareLevelTest.h"
#include "game/GameServices.h"
#include "levels/shooting/projectiles/ProjectileSmash.h"
#include "levels/shooting/projectiles/ProjectileStay.h"

using namespace Trazzle;
using Engine::TouchPhase;
using Engine::Vector2;

namespace {

// A finger on its way, as a window reports it: far more often than there are frames.
class FrameRateTest : public LevelPlayTest {
protected:
    FrameRateTest() : LevelPlayTest(1) {
        ProjectileShotComponent::OnShotProduced.Add([this](Projectile* shot) { arrow = shot; });
        Engine::FrameLoop::OnFixedStep.Add([this](float) {
            if (arrow) flight.push_back(arrow->CurrentPosition());
        });
    }

    // Up from the shooter, and in waves through the sky.
    static Vector2 Place(double seconds) {
        const auto t = static_cast<float>(seconds);
        return t < 0.2f ? Vector2(-38, -45 + 350 * t)
                        : Vector2(-38 + 90 * (t - 0.2f), 25 + 15 * std::sin(20 * (t - 0.2f)));
    }
    void DrawAt(int framesInASecond) {
        constexpr double reports = 125, length = 1;
        const double frame = 1.0 / framesInASecond;
        const auto* camera = IngameCamera::Instance()->Camera();
        const auto feed = [&](TouchPhase phase, double when) {
            Engine::Input::FeedTouch(0, phase, camera->WorldToScreen(Engine::Vector3(Place(when))).XY());
        };
        arrow = nullptr;
        flight.clear();
        feed(TouchPhase::Began, 0);
        double now = 0;
        for (int report = 1; report < reports * length; ++report) {
            for (; now < report / reports; now += frame) Frames(1, frame);
            feed(TouchPhase::Moved, report / reports);
        }
        feed(TouchPhase::Ended, length);
        Frames(2 * framesInASecond, frame);
    }

    Engine::Ref<Projectile> arrow;
    std::vector<Vector2> flight;  // after each physics step
};

TEST_F(FrameRateTest, TheSameGestureIsTheSameLineAndTheSameFlight) {
    LoadLevel("draw_014");
    DrawAt(120);
    const std::vector<Vector2> smooth = flight;
    ASSERT_GT(smooth.size(), 80u);
    for (const int rate : {60, 30, 15}) {
        DrawAt(rate);
        ASSERT_GT(flight.size(), 80u);
        for (size_t step = 0; step < 80; ++step)
            ASSERT_NEAR(Distance(flight[step], smooth[step]), 0, 0.001) << rate << " frames, step " << step;
    }
}

class DrawnLineTest : public BareLevelTest {
protected:
    void SetUp() override {
        BareLevelTest::SetUp();
        ProjectileSmashApplyComponent::OnSmashProjectile.Add([this](Projectile*) { isTouched = true; });
        ProjectileStayApplyComponent::OnStopProjectile.Add([this](Projectile*) { isTouched = true; });
    }

    bool isTouched = false;
};

// A drawn line is 3.4 wide.
TEST_F(DrawnLineTest, WhatItClearsTheArrowPasses) {
    AddWall({{-4, 40}, {4, 40}, {4, -40}, {-4, -40}});
    AddThing(metalBox, {40, 20, 0});
    struct Case {
        const char* where;
        std::vector<Vector2> way;
        bool isFree;
    };
    const Case cases[] = {
        {"round the top of a pillar", {{-6, 0}, {-6, 42}, {6, 42}, {6, 0}}, true},
        {"past a corner at an angle", {{-30, 16}, {-5.3f, 41.2f}, {-5.3f, 60}}, true},
        {"back on its way", {{-40, 20}, {-5.8f, 20}, {-40, 21}}, true},
        {"along a wall", {{-5.8f, -30}, {-5.8f, 30}}, true},
        {"with its shaft over a crate", {{20, 50}, {31.8f, 50}, {31.8f, 11.8f}, {48.2f, 11.8f}, {48.2f, 50}}, true},
        {"into the corner", {{-30, 14}, {-4, 39.5f}, {-4, 60}}, false},
    };
    for (const double frame : {1.0 / 15, 1.0 / 120}) {
        for (const Case& one : cases) {
            isTouched = false;
            const Engine::Ref<Projectile> arrow(&Shoot(one.way));
            float length = 0;
            for (size_t i = 1; i < one.way.size(); ++i) length += Distance(one.way[i], one.way[i - 1]);
            Frames(static_cast<int>(length / 170 / frame), frame);
            EXPECT_EQ(!isTouched, one.isFree) << one.where;
            if (arrow) arrow->Destroy();
            Frames(1);
        }
    }
}

}  // namespace
