// Plays a level of the aiming modes with many aims, and says how many of them win:
//
//     aims CONTENT_FOLDER LEVEL            150 careless players
//     aims CONTENT_FOLDER LEVEL sweep      one shot in each direction
//     aims CONTENT_FOLDER LEVEL film DIR   saves pictures of the given shots
//
// More shots may follow, as "x,y" in the level: they are played before. Nothing has to be built after an edit.

#include <sys/mman.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>

#include "Playground.h"
#include "engine/base/Format.h"
#include "engine/base/Random.h"
#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/storage/ContentReader.h"
#include "game/GameServices.h"
#include "game/ILevelControllerService.h"
#include "game/Shortcuts.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/looks/IngameCamera.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/hazards/LaserLevelObject.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/walls/Rope.h"
#include "levels/order/LevelsContainer.h"
#include "levels/order/LevelsOrderServiceSelector.h"
#include "levels/progress/LevelProgress.h"
#include "levels/shooting/projectiles/LevelProjectileController.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/bosses/EnemyBossBase.h"
#include "levels/targets/shooters/Shooter.h"
#include "presentation/input/TouchManager.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/tutorials/TutorialManager.h"

using namespace Trazzle;
using Engine::Vector2;

namespace {

enum class Outcome { Stuck, Won, Lost, FriendLost };

struct Try {
    Outcome outcome = Outcome::Stuck;
    int count = 0;
    Vector2 shots[12];
};

GameMode mode;
std::string repository;
bool hasLostFriend = false;

constexpr double frame = 1.0 / 60;

void Play(double seconds) { Playground::Frames(seconds); }
template <class Condition>
bool WaitFor(Condition condition, double seconds) {
    for (int i = 0; i < seconds / frame && !condition(); ++i) Play(frame);
    return condition();
}

Level& CurrentLevel() { return LevelsManager::Instance()->Level(); }
bool IsPlaying() { return LevelsManager::HasFoundInstance() && CurrentLevel().CurrentState() == LevelState::Playing; }
ILevelControllerService& Controllers() { return GameServices::Instance()->LevelControllerService(); }
Shooter& Player() { return *Controllers().Target().GetShooters().front(); }
bool IsBossLevel() { return !Controllers().Target().GetBosses().empty(); }

std::string ReadText(const std::string& file) {
    std::stringstream text;
    text << std::ifstream(file).rdbuf();
    return text.str();
}

// In the place of another level of its mode.
bool Open(const std::string& name) {
    LevelHeader read;
    const std::string headerFile = repository + "/Headers/" + name + ".header.json";
    if (!std::filesystem::exists(headerFile)) {
        std::fprintf(stderr, "aims: there is no level %s\n", headerFile.c_str());
        return false;
    }
    if (!Engine::ContentReader::Read(headerFile, ReadText(headerFile), read)) return false;
    mode = read.mode;
    LevelHeader* header = LevelsContainer::GetSublevelHeader(LevelsOrderServiceSelector::Select(mode), mode, 0);
    header->weaponType = read.weaponType;
    header->projectilesCount = read.projectilesCount;
    header->levelType = read.levelType;
    header->stagesCount = read.stagesCount;
    header->stageProjectilesCount = read.stageProjectilesCount;
    LevelData& data = *LevelsContainer::GetLevelData(header);
    data = {};
    const std::string bodyFile = repository + "/Bodies/" + name + ".body.json";
    if (!Engine::ContentReader::Read(bodyFile, ReadText(bodyFile), data)) return false;
    LevelsManager& levels = *LevelsManager::Instance();
    Ui::UiScreenManager::Instance()->HideAll(true);
    levels.UnloadLevel();
    levels.LoadLevel(mode, 0);
    levels.PlayLevel();
    Level::OnLevelStateChanged.Add([](LevelState state) { hasLostFriend |= state == LevelState::FriendlyDeath; });
    if (!WaitFor(IsPlaying, 10)) return false;
    Play(0.7);
    if (IsBossLevel()) {
        WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10);
        Play(1);
    }
    return true;
}

void Touch(Engine::TouchPhase phase, Vector2 place) {
    const auto* camera = IngameCamera::Instance()->Camera();
    Engine::Input::FeedTouch(0, phase, camera->WorldToScreen({place.x, place.y, 0}).XY());
    Play(frame);
}
void Aim(Vector2 at) {
    const Vector2 from = at + Vector2(0, -12);
    Touch(Engine::TouchPhase::Began, from);
    for (int i = 1; i <= 12; ++i) Touch(Engine::TouchPhase::Moved, from + Vector2(0, static_cast<float>(i)));
}

// A player looks what comes of it before he shoots again.
void Watch() {
    Play(0.9);
    if (mode == GameMode::BoltwingLegacyGravygun) return;
    WaitFor([] { return !Controllers().Projectile().IsAnyActiveProjectileExists(); }, 4);
    if (mode == GameMode::BoltwingLegacyPortalgun) Play(0.6);
}
void Shoot(Vector2 at) {
    Aim(at);
    Touch(Engine::TouchPhase::Ended, at);
}

// Of the stage that was played.
Outcome Await(int stage = LevelStageController::CurrentStageIndex()) {
    const auto isOver = [stage] {
        return !IsPlaying() || (IsBossLevel() && LevelStageController::CurrentStageIndex() != stage);
    };
    WaitFor(isOver, 9);
    if (IsBossLevel() && !hasLostFriend &&
        (LevelStageController::CurrentStageIndex() != stage ||
         Controllers().Target().GetBosses().front()->IsDefeated()))
        return Outcome::Won;
    // What falls may still hit when nothing is left to shoot.
    WaitFor([] { return CurrentLevel().CurrentState() == LevelState::EndPlaying; }, 9);
    switch (Progress()->LevelResultState()) {
        case LevelResult::Complete:
            return Outcome::Won;
        case LevelResult::Lose:
            return hasLostFriend ? Outcome::FriendLost : Outcome::Lost;
        default:
            return Outcome::Stuck;
    }
}

// His shoulder; the muzzle turns about it.
Vector2 Muzzle() { return Player().Owner().Position().XY() + Vector2(0, 17); }

float Random(float from, float to) { return Engine::Random::Shared().Range(from, to); }

// Somewhere on a foe or a thing that is still there.
Vector2 Something(bool onlyFoes) {
    std::vector<Vector2> places;
    for (const auto& object : CurrentLevel().LevelObjects()) {
        if (const auto* target = dynamic_cast<const LevelTarget*>(object.Get())) {
            if (!target->IsHitted() && (target->Type() == LevelTargetType::Enemy || target->IsBoss()))
                places.push_back(target->FocusPostion().XY() + Vector2(Random(-6, 6), Random(3, 27)));
        } else if (const auto* rope = dynamic_cast<const Rope*>(object.Get()); rope && rope->Hook() && !onlyFoes) {
            places.push_back(rope->Hook()->Position() + Vector2(Random(-2, 2), Random(-50, -5)));
        } else if (dynamic_cast<const PhysicalLevelObject*>(object.Get()) && !onlyFoes) {
            places.push_back(object->Owner().Position().XY() + Vector2(Random(-6, 6), Random(-6, 6)));
        }
    }
    if (places.empty()) return {0, 0};
    return places[static_cast<size_t>(Engine::Random::Shared().Range(0, static_cast<int>(places.size())))];
}

// Nobody shoots at a wall before his nose.
Vector2 Anywhere() {
    static const uint32_t mask = ~Engine::Layers::Mask({"Shooter"});
    const Vector2 muzzle = Muzzle();
    for (int i = 0; i < 50; ++i) {
        const float angle = Random(0, 2 * static_cast<float>(M_PI));
        const Vector2 direction(std::cos(angle), std::sin(angle));
        const Engine::CastHit hit = Engine::Physics::RayCast(muzzle, direction, 300, mask);
        if ((hit.collider ? hit.distance : 300) > 30 && (hit.collider || i > 20)) return muzzle + direction * 50;
    }
    return muzzle + Vector2(40, 0);
}

// On the floor, the ceiling or a wall beside something, where it can be seen; or where a beam ends.
Vector2 Around() {
    static const uint32_t walls = Engine::Layers::Mask({"LevelObject"});
    for (const auto& object : CurrentLevel().LevelObjects()) {
        const auto* laser = dynamic_cast<const LaserLevelObject*>(object.Get());
        if (!laser || Random(0, 1) < 0.6f) continue;
        const Vector2 beam = (laser->FxRoot()->Rotation() * Engine::Vector3(1, 0, 0)).XY();
        return Engine::Physics::RayCast(laser->FxRoot()->Position().XY(), beam, 300, walls).point;
    }
    for (int i = 0; i < 20; ++i) {
        const float side = Random(-1, 1) < 0 ? -1.0f : 1.0f;
        const Vector2 direction = Random(0, 1) < 0.3f ? Vector2(side, 0) : Vector2(0, side);
        const Engine::CastHit wall = Engine::Physics::RayCast(Something(false), direction, 300, walls);
        if (!wall.collider) continue;
        const Vector2 way = wall.point - Muzzle();
        const Engine::CastHit seen = Engine::Physics::RayCast(Muzzle(), way.Normalized(), 300, walls);
        if (seen.collider && (seen.point - wall.point).Length() < 5) return wall.point;
    }
    return Anywhere();
}

// A friend would be hit before anything else.
bool IsThroughFriend(Vector2 at) {
    static const uint32_t mask = ~Engine::Layers::Mask({"Shooter"});
    std::vector<Engine::CastHit> hits;
    Engine::Physics::CircleCast(Muzzle(), 5, (at - Muzzle()).Normalized(), hits, 200, mask);
    for (const Engine::CastHit& hit : hits) {
        const CollidableObject* object = hit.collider ? CollidableObject::Of(*hit.collider) : nullptr;
        if (!object) continue;
        if (object->Type() == CollidableObjectType::Monolith || object->PhysicalLevelObject()) return false;
        if (object->LevelTarget()) return object->LevelTarget()->Type() == LevelTargetType::Hostage;
    }
    return false;
}

Vector2 ChooseAny(bool isHolding) {
    const float dice = Random(0, 1);
    switch (mode) {
        case GameMode::BoltwingLegacySniper:
            return dice < 0.3f ? Something(false) : Anywhere();
        case GameMode::BoltwingLegacyGravygun:
            if (isHolding) return dice < 0.6f ? Something(true) : Anywhere();
            return dice < 0.9f ? Something(false) : Anywhere();
        case GameMode::BoltwingLegacyPortalgun:
            return dice < 0.85f ? Around() : Anywhere();
        default:
            return dice < 0.8f ? Something(dice < 0.55f) : Anywhere();
    }
}

Vector2 Choose(bool isHolding) {
    Vector2 at = ChooseAny(isHolding);
    for (int i = 0; i < 8 && mode != GameMode::BoltwingLegacyPortalgun && IsThroughFriend(at); ++i)
        at = ChooseAny(isHolding);
    return at;
}

void PlayAnyhow(Try& result) {
    bool isHolding = false;
    const int stage = LevelStageController::CurrentStageIndex();
    while (IsPlaying() && Player().ProjectilesCount() > 0 && result.count < 12 &&
           LevelStageController::CurrentStageIndex() == stage) {
        const int before = Player().ProjectilesCount();
        const Vector2 at = Choose(isHolding);
        result.shots[result.count++] = at;
        Shoot(at);
        Watch();
        if (mode != GameMode::BoltwingLegacyGravygun) {
            if (Player().ProjectilesCount() == before) --result.count;  // not loaded yet
        } else {
            isHolding = !isHolding && Player().ProjectilesCount() == before;
            if (!isHolding) Play(1);
        }
    }
    result.outcome = Await(stage);
}

// Each try in a process of its own, which goes on from here.
template <class Action>
void RunAll(Try* tries, int count, Action play) {
    constexpr int atOnce = 4;
    Playground::InCopies(static_cast<size_t>(count), atOnce, [&](size_t i) {
        alarm(12);
        if (!std::freopen("/dev/null", "w", stderr)) return;  // each would log the same
        Engine::Random::Shared().Seed(i + 1);
        play(tries[i], static_cast<int>(i));
    });
}

char LetterOf(const Try& one) { return ".W-F"[static_cast<int>(one.outcome)]; }

void Report(const Try* tries, int count) {
    std::map<Outcome, int> outcomes;
    std::map<int, int> shots;
    for (int i = 0; i < count; ++i) {
        ++outcomes[tries[i].outcome];
        if (tries[i].outcome == Outcome::Won) ++shots[tries[i].count];
    }
    std::printf(
        "%d%% win (%d of %d), %d lose a friend, %d stuck. With so many shots:", outcomes[Outcome::Won] * 100 / count,
        outcomes[Outcome::Won], count, outcomes[Outcome::FriendLost], outcomes[Outcome::Stuck]);
    for (const auto& [number, times] : shots) std::printf(" %d: %d", number, times);
    std::printf("\n");
}

void PlayAgain(Try& one, Vector2 moved) {
    const int stage = LevelStageController::CurrentStageIndex();
    for (int i = 0; i < one.count && IsPlaying() && LevelStageController::CurrentStageIndex() == stage; ++i) {
        Shoot(one.shots[i] + moved);
        Watch();
    }
    one.outcome = Await(stage);
}

// The shots that win also when all of them are moved a little.
void ReportFirmest(const Try* tries, int count, Try* again) {
    constexpr int shown = 12, moves = 6;
    std::vector<const Try*> won;
    for (int i = 0; i < count; ++i) {
        if (tries[i].outcome == Outcome::Won) won.push_back(&tries[i]);
    }
    std::ranges::stable_sort(won, {}, [](const Try* one) { return one->count; });
    won.resize(std::min<size_t>(won.size(), shown));
    for (size_t i = 0; i < won.size() * moves; ++i) again[i] = *won[i / moves];
    RunAll(again, static_cast<int>(won.size()) * moves, [](Try& one, int i) {
        const float angle = static_cast<float>(i % moves) * 2 * static_cast<float>(M_PI) / moves;
        PlayAgain(one, Vector2(std::cos(angle), std::sin(angle)) * 2);
    });
    std::vector<std::pair<int, const Try*>> firm;
    for (size_t i = 0; i < won.size(); ++i) {
        int wins = 0;
        for (size_t k = 0; k < moves; ++k) wins += again[i * moves + k].outcome == Outcome::Won;
        firm.emplace_back(wins, won[i]);
    }
    std::ranges::stable_sort(firm, std::greater(), &std::pair<int, const Try*>::first);
    for (size_t i = 0; i < std::min<size_t>(firm.size(), 4); ++i) {
        std::printf("%d of %d:", firm[i].first, moves);
        for (int shot = 0; shot < firm[i].second->count; ++shot)
            std::printf(" %.0f,%.0f", firm[i].second->shots[shot].x, firm[i].second->shots[shot].y);
        std::printf("\n");
    }
}

void Sweep(Try* tries) {
    constexpr int count = 240;
    const Vector2 muzzle = Muzzle();
    RunAll(tries, count, [&](Try& one, int i) {
        const float angle = static_cast<float>(i) * 2 * static_cast<float>(M_PI) / count;
        const int stage = LevelStageController::CurrentStageIndex();
        one.count = 1;
        one.shots[0] = muzzle + Vector2(std::cos(angle), std::sin(angle)) * 50;
        const size_t foes = static_cast<size_t>(Controllers().Target().GetAliveEnemiesCount(ShooterColorType::None));
        Shoot(one.shots[0]);
        Watch();
        Play(2);
        if (!IsPlaying() || Player().ProjectilesCount() == 0 || LevelStageController::CurrentStageIndex() != stage)
            one.outcome = Await(stage);
        const size_t left = static_cast<size_t>(Controllers().Target().GetAliveEnemiesCount(ShooterColorType::None));
        if (one.outcome == Outcome::Won) return;
        one.count = 10 + static_cast<int>(foes - left);
    });
    for (int i = 0; i < count; i += 60) {
        std::printf("%3d  ", i * 360 / count);
        for (int k = i; k < i + 60; ++k) {
            const char hits = static_cast<char>('0' + tries[k].count - 10);
            std::printf("%s%c", (k - i) % 10 == 0 ? " " : "",
                        tries[k].outcome == Outcome::FriendLost || tries[k].outcome == Outcome::Won || hits == '0'
                            ? LetterOf(tries[k])
                            : hits);
        }
        std::printf("\n");
    }
}

int pictures = 0;
void Save(const std::string& folder) {
    Playground::SavePicture(Engine::Format("{0}/{1}.png", folder, 1000 + pictures++));
}

}  // namespace

int main(int count, char** arguments) {
    const std::string what = count > 3 ? arguments[3] : "";
    const bool isFilm = what == "film" && count > 4;
    std::vector<Vector2> before;
    bool isUnderstood = count > 2;
    for (int next = isFilm ? 5 : what == "sweep" ? 4 : 3; next < count; ++next) {
        Vector2& at = before.emplace_back();
        char rest;
        isUnderstood &= std::sscanf(arguments[next], "%f,%f%c", &at.x, &at.y, &rest) == 2;
    }
    if (!isUnderstood) {
        std::fprintf(stderr, "usage: %s CONTENT_FOLDER LEVEL [sweep | film DIR] [x,y]...\n", arguments[0]);
        return 2;
    }
    repository = std::string(arguments[1]) + "/LevelsRepository";

    const Playground playground;
    using enum TutorialType;
    for (TutorialType type : {BoltwingSniper, Shotgun, Gravitygun, Portalgun}) TutorialManager::CompleteTutorial(type);
    if (!Open(arguments[2])) return 1;
    if (isFilm) Save(arguments[4]);
    for (const Vector2 at : before) {
        const int stage = LevelStageController::CurrentStageIndex();
        Aim(at);
        if (isFilm) Save(arguments[4]);
        Touch(Engine::TouchPhase::Ended, at);
        for (int i = 0; isFilm && i < 14; ++i) {
            Play(0.1);
            Save(arguments[4]);
        }
        if (!isFilm) Watch();
        if (IsBossLevel()) {
            Play(1);
            if (stage != LevelStageController::CurrentStageIndex()) {
                WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10);
                Play(1);
            }
        }
    }
    constexpr int most = 150;
    auto* tries = static_cast<Try*>(
        mmap(nullptr, sizeof(Try) * most * 2, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    if (isFilm) {
        const Outcome outcome = Await();
        std::printf("%s\n", outcome == Outcome::Won          ? "won"
                            : outcome == Outcome::Lost       ? "lost"
                            : outcome == Outcome::FriendLost ? "a friend is lost"
                                                             : "goes on");
        Play(1);
        Save(arguments[4]);
    } else if (what == "sweep") {
        Sweep(tries);
    } else {
        RunAll(tries, most, [](Try& one, int) { PlayAnyhow(one); });
        Report(tries, most);
        ReportFirmest(tries, most, tries + most);
    }
}
