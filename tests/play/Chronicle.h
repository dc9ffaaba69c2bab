#pragma once

#include <string>
#include <vector>

#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "engine/base/Format.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/SpriteRenderer.h"
#include "game/SceneActorLifecycle.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/looks/IngameCamera.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/base/Projectile.h"

// Writes down a play, frame by frame: where everything in the level is, and what shows of it. Two plays with the same
// strokes must read alike, whatever happened before them.
class Chronicle final : public Engine::Listener {
public:
    // Each drawing is an attempt of its own.
    void Begin() {
        Trazzle::IngameCamera::AllowShake = false;  // chance shakes it, and the finger aims through it
        listening.To(Trazzle::LevelEvents::OnLevelStateChanged, this, &Chronicle::Level_OnLevelStateChanged);
        listening.To(Trazzle::SceneActorLifecycle::OnLateUpdate, this, &Chronicle::Note);
    }
    void End() { StopListening(); }

    // The first thing that another play has otherwise; empty when there is none.
    std::string FirstDifference(const Chronicle& other) const {
        for (size_t frame = 0; frame < std::min(moments.size(), other.moments.size()); ++frame) {
            const std::vector<Sight>&mine = moments[frame], &theirs = other.moments[frame];
            for (size_t i = 0; i < std::min(mine.size(), theirs.size()); ++i) {
                if (mine[i] != theirs[i])
                    return Engine::Format("frame {0}: {1}, and then {2}", frame, InWords(mine[i]), InWords(theirs[i]));
            }
            if (mine.size() != theirs.size())
                return Engine::Format("frame {0}: {1} things, and then {2}", frame, mine.size(), theirs.size());
        }
        if (moments.size() == other.moments.size()) return {};
        return Engine::Format("over after {0} frames, and then after {1}", moments.size(), other.moments.size());
    }

private:
    struct Sight {
        std::string what;
        std::array<float, 4> values{};

        bool operator==(const Sight&) const = default;
    };

    static std::string InWords(const Sight& sight) {
        return Engine::Format("{0} {1} {2} {3} {4}", sight.what, sight.values[0], sight.values[1], sight.values[2],
                              sight.values[3]);
    }

    void Level_OnLevelStateChanged(Trazzle::LevelState state) {
        if (state == Trazzle::LevelState::ReturnToInitial) moments.clear();
    }
    void Note(float) {
        const Trazzle::Level& level = Trazzle::LevelsManager::Instance()->Level();
        // What the next stage brings waits above the picture, which shakes.
        if (level.CurrentState() == Trazzle::LevelState::StageChanging) return;
        std::vector<Sight>& now = moments.emplace_back();
        for (const auto* arrow : Engine::Scene::FindAll<Trazzle::Projectile>()) {
            const Engine::Vector3 place = arrow->Owner().Position();
            now.push_back({"arrow at", {place.x, place.y, arrow->Owner().Euler().z, 0}});
        }
        for (const auto& object : level.LevelObjects()) {
            if (!object) continue;
            const std::string& name = object->Name();
            for (const auto* body : object->Owner().GetAllBelow<Engine::Rigidbody>()) {
                const Engine::Vector2 place = body->Position();
                now.push_back({name + " at", {place.x, place.y, body->Owner().Euler().z, body->Velocity().Length()}});
            }
            if (auto* target = dynamic_cast<Trazzle::LevelTarget*>(object.Get())) {
                if (target->Type() == Trazzle::LevelTargetType::Shooter) continue;  // he may cheer as he likes
                auto* skeleton = target->SkeletonAnimation();
                const auto* entry = skeleton && skeleton->State() ? skeleton->State()->Current(0) : nullptr;
                now.push_back(
                    {name + " plays " + (entry ? entry->Name() : "nothing"), {entry ? entry->TrackTime() : 0}});
            } else {
                for (const auto* sprite : object->Owner().GetAllBelow<Engine::SpriteRenderer>()) {
                    const Engine::Color tint = sprite->Tint();
                    now.push_back({name + " looks", {tint.r, tint.g, tint.b, tint.a}});
                }
            }
        }
    }

    std::vector<std::vector<Sight>> moments;
};
