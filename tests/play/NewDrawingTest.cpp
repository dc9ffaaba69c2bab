#include <set>

#include "LevelPlayTest.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "levels/controllers/LevelObjectCreator.h"
#include "levels/objects/physical/LevelPhysicalObjectsController.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/shooting/projectiles/LevelProjectileController.h"
#include "levels/targets/LevelTargetController.h"
#include "presentation/effects/EffectManager.h"

using namespace Trazzle;
using Engine::TouchPhase;

namespace {

constexpr Engine::Vector2 shooter{-34, -42};

// An enemy behind a stack of three crates.
class NewDrawingTest : public LevelPlayTest {
protected:
    NewDrawingTest() : LevelPlayTest(8) {}

    const ILevelControllerService& controllers = GameServices::Instance()->LevelControllerService();

    // The greatest way of an object from where its record has it.
    float Disorder() const {
        float way = 0;
        for (const auto& object : controllers.PhysicalObjects().AllObjects())
            way = std::max(way, (object->Owner().Position() - object->CurrentData()->position).Length());
        return way;
    }
};

TEST_F(NewDrawingTest, BringsTheLevelBackInTheSameFrame) {
    Draw({shooter, {-20, -30}, {0, -20}, {14, -16}});  // the uppermost crate
    ASSERT_TRUE(WaitFor([this] { return Disorder() > 1; }));
    ASSERT_TRUE(controllers.Projectile().IsAnyActiveProjectileExists());

    Touch(TouchPhase::Began, shooter);
    EXPECT_LT(Disorder(), 0.5f);
    EXPECT_FALSE(controllers.Projectile().IsAnyActiveProjectileExists());
    EXPECT_EQ(controllers.Target().GetAliveEnemiesCount(ShooterColorType::Default), 1);
}

TEST_F(NewDrawingTest, SweepsUpWhatHasBroken) {
    const auto isBurstSeen = [] {
        const auto effects = Engine::Scene::FindAll<EffectHandler>();
        return std::ranges::any_of(
            effects, [](const auto* effect) { return effect->Owner().Name().find("Destroyed") != std::string::npos; });
    };
    Draw({shooter, {-24, -20}, {-20, 10}});
    EXPECT_FALSE(isBurstSeen());
    for (const auto& crate : std::vector(controllers.PhysicalObjects().AllObjects())) crate->DestroyObject();
    Play(0.2);
    EXPECT_TRUE(isBurstSeen());
    Touch(TouchPhase::Began, shooter);
    EXPECT_FALSE(isBurstSeen());
    EXPECT_EQ(controllers.PhysicalObjects().AllObjects().size(), 3u);
}

TEST_F(NewDrawingTest, LeavesNothingBehindHoweverOftenThePlayerTries) {
    const size_t objects = Level().LevelObjects().size();
    std::set<size_t> listeners;
    for (int attempt = 0; attempt < 5; ++attempt) {
        Draw({shooter, {-24, -20}, {-20, 10}});
        Play(0.3);
        EXPECT_EQ(Level().LevelObjects().size(), objects);
        EXPECT_EQ(controllers.PhysicalObjects().AllObjects().size(), 3u);
        listeners.insert(Trazzle::Level::OnLevelStateChanged.Count());
    }
    EXPECT_EQ(listeners.size(), 1u);
}

TEST_F(NewDrawingTest, WhatComesIntoTheRunningLevelTakesPart) {
    auto record = std::make_shared<LevelObjectData>(*controllers.PhysicalObjects().AllObjects().front()->CurrentData());
    record->position = {-10, 40, 0};
    controllers.ObjectCreator().CreateObject(record);
    ASSERT_EQ(controllers.PhysicalObjects().AllObjects().size(), 4u);
    const auto& newcomer = controllers.PhysicalObjects().AllObjects().back();
    EXPECT_EQ(newcomer->Owner().Position(), record->position);
    newcomer->AddImpuls(record->position, {0, -10});  // objects rest until something touches them
    Play(1);
    EXPECT_LT(newcomer->Owner().Position().y, 0);
}

}  // namespace
