#include "Playground.h"

#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <stdexcept>

#include "engine/Application.h"
#include "engine/audio/Audio.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/input/Input.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/Graphics.h"
#include "engine/scene/FrameLoop.h"
#include "game/ApplicationManager.h"
#include "game/GameServices.h"
#include "game/ICommonStatisticsService.h"
#include "game/Shortcuts.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "levels/looks/IngameCamera.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/hazards/LaserLevelObject.h"
#include "levels/order/LevelsContainer.h"
#include "levels/order/LevelsOrderServiceSelector.h"
#include "levels/progress/LevelProgress.h"

using namespace Engine;
using namespace Trazzle;

namespace {

constexpr double frame = 1.0 / 60;
constexpr unsigned secondsToHang = 60;

LevelState State() { return LevelsManager::Instance()->Level().CurrentState(); }

void Feel(TouchPhase phase, Vector2 place) {
    Input::FeedTouch(0, phase, IngameCamera::Instance()->Camera()->WorldToScreen({place.x, place.y, 0}).XY());
    Clock::Advance(frame);
    FrameLoop::RunFrame();
}

}  // namespace

Playground::Playground() {
    folder = std::filesystem::temp_directory_path() / "trazzle-strokes-XXXXXX";
    if (!mkdtemp(folder.data())) throw std::runtime_error(folder + " cannot be made");
    Random::Shared().Seed(1);
    Audio::SetHeard(false);
    Application::Options options;
    options.isUnseen = true;
    options.isSaved = false;
    options.contentFolder = TRAZZLE_CONTENT;
    options.dataFolder = folder;
    if (!Application::Start(options)) throw std::runtime_error("there is no content");
    for (const int end : {SIGINT, SIGTERM}) std::signal(end, SIG_DFL);  // there is no window to close
    ApplicationManager::OpenFirstScene();
    while (!LevelsManager::HasFoundInstance() || State() != LevelState::Playing) Frames(frame);
}

Playground::~Playground() {
    Application::Stop();
    std::filesystem::remove_all(folder);
}

bool Playground::Load(const std::string& level) {
    const LevelHeader* header = LevelsContainer::GetHeader(GameMode::Draw, level);
    if (!header) return false;
    LevelsManager& levels = *LevelsManager::Instance();
    levels.UnloadLevel();
    const int index = LevelsOrderServiceSelector::FindPlace(GameMode::Draw, level);
    const bool isInOrder = index >= 0;
    const GameServices& services = *GameServices::Instance();
    if (isInOrder) {  // who comes there has won what stands before it
        const auto place = services.LevelOrderService().FindDataWithoutOverflowCheck(GameMode::Draw, index);
        Statistics().SetLevelsFinishedCount(GameMode::Draw, place->LevelGlobalIndex);
    }
    levels.LoadLevel(GameMode::Draw, isInOrder ? index : LevelsContainer::GetLevelIndex(header), !isInOrder);
    levels.PlayLevel();
    for (int i = 0; i < 600 && State() != LevelState::Playing; ++i) Frames(frame);
    Frames(header->levelType == LevelType::Simple ? 0.5 : 5);  // a boss has to come first
    return State() == LevelState::Playing;
}

void Playground::InCopies(size_t count, int jobs, const std::function<void(size_t number)>& work) {
    std::fflush(stdout);
    int running = 0;
    const auto wait = [&running] {
        ::wait(nullptr);
        --running;
    };
    for (size_t i = 0; i < count; ++i) {
        if (running == jobs) wait();
        if (fork() == 0) {
            work(i);
            std::fflush(stdout);
            _exit(0);
        }
        ++running;
    }
    while (running > 0) wait();
}

std::vector<Playground::Outcome> Playground::PlayAll(const std::vector<std::vector<DrawnLine>>& attempts, int jobs) {
    const size_t size = sizeof(Outcome) * std::max<size_t>(attempts.size(), 1);
    void* shared = mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (shared == MAP_FAILED) throw std::runtime_error("no memory");
    auto* outcomes = static_cast<Outcome*>(shared);
    for (size_t i = 0; i < attempts.size(); ++i) outcomes[i].end = End::Broken;
    InCopies(attempts.size(), jobs, [&](size_t i) {
        alarm(secondsToHang);
        FrameLoop::At(Phase::Render).Clear();  // half of the work, for nobody
        outcomes[i] = Play(attempts[i]);
    });
    std::vector<Outcome> result(outcomes, outcomes + attempts.size());
    munmap(shared, size);
    return result;
}

Playground::Outcome Playground::Play(const std::vector<DrawnLine>& strokes, const Photographer& photographer) {
    constexpr double longest = 8;
    const double shortest = Scene::FindAll<LaserLevelObject>().empty() ? 0.5 : 2.5;  // a beam eats what rests in it
    const double begin = Clock::Time();
    for (const DrawnLine& stroke : strokes) Draw(stroke);
    const double lifted = Clock::Time();
    double moved = lifted;
    const auto outcome = [begin](End end) { return Outcome{end, static_cast<float>(Clock::Time() - begin)}; };
    for (int i = 0; Clock::Time() < lifted + longest; ++i) {
        if (photographer && i % 12 == 3 && i < 180) photographer(Format("{0:D2}", i / 12).c_str());
        const LevelState state = State();
        if (state == LevelState::AllTargetsHitted) return outcome(End::Won);
        if (state == LevelState::FriendlyDeath) return outcome(End::LostFriend);
        if (state == LevelState::EndPlaying) {
            const auto* progress = Progress();
            return outcome(progress->LevelResultState() == LevelResult::Lose ? End::LostFriend : End::Missed);
        }
        if (i % 6 == 0 && !IsAtRest()) moved = Clock::Time();
        if (Clock::Time() > moved + shortest) break;
        Frames(frame);
    }
    return outcome(End::Missed);
}

void Playground::SavePicture(const std::string& file) {
    std::filesystem::create_directories(std::filesystem::path(file).parent_path());
    std::ofstream(file) << Graphics::Picture().ToPng();
}

void Playground::Frames(double seconds) {
    for (int i = 0; i < static_cast<int>(seconds / frame + 0.5); ++i) {
        Clock::Advance(frame);
        FrameLoop::RunFrame();
    }
}

// At the speed of a calm finger.
void Playground::Draw(const DrawnLine& stroke) {
    constexpr float step = 3;
    Feel(TouchPhase::Began, stroke.points.front());
    for (size_t i = 1; i < stroke.points.size(); ++i) {
        const Vector2 from = stroke.points[i - 1], way = stroke.points[i] - from;
        const int steps = std::max(1, static_cast<int>(way.Length() / step));
        for (int each = 1; each <= steps; ++each)
            Feel(TouchPhase::Moved, from + way * (static_cast<float>(each) / static_cast<float>(steps)));
    }
    Frames(stroke.rest);
    Feel(TouchPhase::Ended, stroke.points.back());
}

// Nothing flies, falls or rolls. What travels by itself does not count.
bool Playground::IsAtRest() {
    constexpr float still = 1;
    if (!Scene::FindAll<Projectile>().empty()) return false;
    return std::ranges::none_of(Scene::FindAll<Rigidbody>(), [](const Rigidbody* body) {
        return body->IsSimulated() && body->Type() == BodyType::Dynamic && body->Velocity().Length() > still;
    });
}
