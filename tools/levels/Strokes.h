#pragma once

#include "engine/base/Random.h"
#include "levels/objects/base/LevelObject.h"
#include "play/Attempts.h"

// Makes up what people might draw in the running level: through free space to their foes, straight or with detours,
// sometimes first by way of a thing that looks as if it did something. Most spare their friends.
class Strokes {
public:
    explicit Strokes(uint64_t seed);

    // A line for each shooter.
    std::vector<DrawnLine> MakeUp();

private:
    static constexpr float cellSize = 2;
    static constexpr int columns = 49, rows = 104;

    enum class Content { Nothing, Narrow, Thing, Friend, Danger, Wall };
    struct Thing {
        Engine::Ref<Trazzle::LevelObject> object;
        std::vector<Engine::Vector2> places;
    };

    static Engine::Vector2 PlaceOf(int cell);
    static int CellAt(Engine::Vector2 place);

    void Explore();
    void AddBeams();
    void Mark(int cell);
    std::vector<Engine::Vector2> ChooseGoals(const Trazzle::LevelObject& shooter);
    DrawnLine DrawTo(Engine::Vector2 hand, const std::vector<Engine::Vector2>& goals);
    void Wobble(std::vector<Engine::Vector2>& points);
    // What each cell costs this time.
    std::vector<float> Weigh();
    // The cheapest way, without its start; nothing when there is none.
    static std::vector<Engine::Vector2> FindWay(const std::vector<float>& costs, Engine::Vector2 from,
                                                Engine::Vector2 to);
    bool Chance(float share) { return random.Value() < share; }

    Engine::Random random;
    std::vector<Content> cells;
    std::vector<Thing> things;
    std::vector<Engine::Vector2> othersFoes;  // on whom the shooter's arrow would break
    bool doThingsTravel = false;
};
