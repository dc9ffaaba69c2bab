#pragma once

#include <fstream>

#include "PlayTest.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "game/Shortcuts.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/looks/IngameCamera.h"
#include "levels/order/LevelsOrderServiceSelector.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/shooters/Shooter.h"
#include "presentation/tutorials/TutorialManager.h"

// The levels in which the player aims instead of drawing.
class AimingPlayTest : public PlayTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(WaitForState(Trazzle::LevelState::Playing));
        using enum Trazzle::TutorialType;
        for (Trazzle::TutorialType type : {BoltwingSniper, Shotgun, Gravitygun, Portalgun})
            Trazzle::TutorialManager::CompleteTutorial(type);
    }

    static Trazzle::Level& Level() { return Trazzle::LevelsManager::Instance()->Level(); }
    static bool WaitForState(Trazzle::LevelState state) {
        return WaitFor(
            [state] { return Trazzle::LevelsManager::HasFoundInstance() && Level().CurrentState() == state; }, 10);
    }
    // Numbers count from 1.
    static void Load(Trazzle::GameMode mode, int level) {
        Trazzle::LevelsManager::Instance()->UnloadLevel();
        Trazzle::LevelsManager::Instance()->LoadLevel(mode, level - 1);
        Trazzle::LevelsManager::Instance()->PlayLevel();
        ASSERT_TRUE(WaitForState(Trazzle::LevelState::Playing));
        Play(0.7);
    }
    // Wherever the event has it.
    static void Load(const std::string& title) {
        using namespace Trazzle;
        for (const GameMode mode : {GameMode::BoltwingLegacyShotgun, GameMode::BoltwingLegacySniper,
                                    GameMode::BoltwingLegacyGravygun, GameMode::BoltwingLegacyPortalgun}) {
            if (const int index = LevelsOrderServiceSelector::FindPlace(mode, title); index >= 0)
                return Load(mode, index + 1);
        }
        FAIL() << "no player meets " << title;
    }
    static Trazzle::ILevelControllerService& Controllers() {
        return Trazzle::GameServices::Instance()->LevelControllerService();
    }
    static Trazzle::Shooter& Shooter() { return *Controllers().Target().GetShooters().front(); }
    template <class T>
    static T& Find() {
        for (const auto& object : Level().LevelObjects()) {
            if (auto* found = dynamic_cast<T*>(object.Get())) return *found;
        }
        throw std::logic_error("not in this level");
    }

    // Places are in the world.
    static void Touch(Engine::TouchPhase phase, Engine::Vector2 place) {
        const auto* camera = Trazzle::IngameCamera::Instance()->Camera();
        Engine::Input::FeedTouch(0, phase, camera->WorldToScreen({place.x, place.y, 0}).XY());
        Frames(1);
    }
    static void Aim(Engine::Vector2 at) {
        const Engine::Vector2 from = at + Engine::Vector2(0, -12);
        Touch(Engine::TouchPhase::Began, from);
        for (int i = 1; i <= 12; ++i)
            Touch(Engine::TouchPhase::Moved, from + Engine::Vector2(0, static_cast<float>(i)));
    }
    static void Shoot(Engine::Vector2 at) {
        Aim(at);
        Touch(Engine::TouchPhase::Ended, at);
    }

    // For whoever wants to see how it looks.
    static void SavePictures(const std::string& name, int count = 1, double seconds = 0) {
        const char* pictures = std::getenv("TRAZZLE_PICTURES");
        for (int i = 0; pictures && i < count; ++i, Play(seconds))
            std::ofstream(Engine::Format("{0}/{1}_{2}.png", pictures, name, 100 + i))
                << Engine::Graphics::Picture().ToPng();
    }
};
