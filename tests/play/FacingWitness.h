#pragma once

#include <gtest/gtest.h>

#include <cmath>
#include <vector>

#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "game/SceneActorLifecycle.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/base/ProjectileComponent.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/shooters/Shooter.h"

// Follows every arrow of a test: whoever shot it must look to the side to which it turns first.
class FacingWitness {
public:
    FacingWitness() {
        Trazzle::ProjectileShotComponent::OnShotProduced.Add([this](Trazzle::Projectile* arrow) { Note(arrow); });
        Trazzle::SceneActorLifecycle::OnUpdate.Add([this](float) { Follow(); });
    }

private:
    struct Shot {
        Engine::Ref<Trazzle::Projectile> arrow;
        Engine::Ref<Trazzle::Shooter> shooter;
        float start;
    };

    void Note(Trazzle::Projectile* arrow) {
        const auto& targets = Trazzle::GameServices::Instance()->LevelControllerService().Target();
        for (const auto& shooter : targets.GetShooters()) {
            if (shooter && arrow->Type() == Trazzle::ProjectileType::Arrow &&
                shooter->ColorType() == arrow->ColorType())
                shots.push_back({arrow, shooter, arrow->MainRigidbody2D()->Position().x});
        }
    }
    void Follow() {
        std::erase_if(shots, [](const Shot& shot) {
            if (!shot.arrow || !shot.shooter || !shot.arrow->Owner().IsActive()) return true;
            const float place = shot.arrow->Owner().Position().x;
            const float way = place - shot.start;
            if (std::abs(way) < 5) return false;
            EXPECT_EQ(shot.shooter->IsMirrored(), way < 0)
                << "he turns his back on his own shot, from " << shot.start << " to " << place;
            return true;
        });
    }

    std::vector<Shot> shots;
};
