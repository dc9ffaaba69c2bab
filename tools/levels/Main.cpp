#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <stdexcept>

#include "Playground.h"
#include "Strokes.h"
#include "engine/base/Format.h"
#include "game/GameServices.h"
#include "game/modes/GameMode.h"
#include "levels/order/LevelsOrder.h"
#include "levels/order/LevelsOrderServiceSelector.h"

using namespace Trazzle;
using End = Playground::End;

namespace {

struct Options {
    int strokes = 200;
    int jobs = 2;
    std::string pictures;  // a folder
    std::string drawings;  // one attempt instead of many
    std::vector<std::string> levels;
};

std::vector<std::string> AllLevels() {
    std::vector<std::string> all;
    const auto& order = GameServices::Instance()->LevelOrderService();
    for (int i = 0; i < order.FindLevelsCount(GameMode::Draw); ++i)
        all.push_back(order.FindDataWithoutOverflowCheck(GameMode::Draw, i)->NameId);
    return all;
}

// "05.3a" is the first stage of the third level in chapter 5. A level without a place has its name.
std::string PlaceOf(const std::string& level) {
    const int index = LevelsOrderServiceSelector::FindPlace(GameMode::Draw, level);
    if (index < 0) return level;
    const auto data = GameServices::Instance()->LevelOrderService().FindDataWithoutOverflowCheck(GameMode::Draw, index);
    const std::string stage(data->SublevelsCount > 1 ? 1 : 0, static_cast<char>('a' + data->SublevelLocalIndex));
    return Engine::Format("{0:D2}.{1}{2}", data->ChapterIndex + 1, data->LevelLocalIndex + 1, stage);
}

// The same lines as they are, and moved a little in eight directions.
std::vector<std::vector<DrawnLine>> Moved(const std::vector<DrawnLine>& strokes) {
    constexpr float distance = 1.5f;
    std::vector<std::vector<DrawnLine>> all{strokes};
    for (int i = 0; i < 8; ++i) {
        const float angle = static_cast<float>(i) * 0.785398f;
        all.push_back(strokes);
        for (DrawnLine& stroke : all.back())
            for (Engine::Vector2& point : stroke.points)
                point = point + Engine::Vector2(std::cos(angle), std::sin(angle)) * distance;
    }
    return all;
}

int Share(const std::vector<Playground::Outcome>& outcomes, End end) {
    const auto count = std::ranges::count(outcomes, end, &Playground::Outcome::end);
    return static_cast<int>(100 * count / std::max<ptrdiff_t>(1, std::ssize(outcomes)));
}

float UsualSeconds(const std::vector<Playground::Outcome>& outcomes) {
    std::vector<float> seconds;
    for (const Playground::Outcome& outcome : outcomes)
        if (outcome.end == End::Won) seconds.push_back(outcome.seconds);
    std::ranges::sort(seconds);
    return seconds.empty() ? 0 : seconds[seconds.size() / 2];
}

// How many of the nine still win.
std::string Steadiness(const std::vector<DrawnLine>& strokes, int jobs) {
    const auto outcomes = Playground::PlayAll(Moved(strokes), jobs);
    return Engine::Format(
        "{0}{1}/8", outcomes.front().end == End::Won ? "" : "LOSES, ",
        std::ranges::count(outcomes.begin() + 1, outcomes.end(), End::Won, &Playground::Outcome::end));
}

void Measure(const std::string& level, const Options& options) {
    if (!Playground::Load(level)) {
        std::printf("| %s | there is no such level |\n", level.c_str());
        return;
    }
    const std::string place = PlaceOf(level);
    if (!options.pictures.empty()) Playground::SavePicture(options.pictures + "/" + place + ".png");
    // Nobody can fail at a bonus, and a boss needs several shots.
    if (options.strokes == 0 || !Levels::Order::IsCommon(level)) return;
    Strokes strokes(7);
    std::vector<std::vector<DrawnLine>> attempts;
    for (int i = 0; i < options.strokes; ++i) attempts.push_back(strokes.MakeUp());
    const auto outcomes = Playground::PlayAll(attempts, options.jobs);
    const auto& known = Attempts::All().solutions;
    const auto solution = std::ranges::find(known, level, &Attempt::level);
    const bool isKnown = solution != known.end();
    std::printf("| %s | %s | %d | %d | %.1f | %s | %s |\n", place.c_str(), isKnown ? solution->idea.c_str() : "",
                Share(outcomes, End::Won), Share(outcomes, End::LostFriend), UsualSeconds(outcomes),
                isKnown ? Steadiness(solution->Strokes(), options.jobs).c_str() : "none", level.c_str());
    if (const int broken = Share(outcomes, End::Broken)) std::printf("%d %% of them broke off\n", broken);
}

void Try(const std::string& level, const Options& options) {
    if (!Playground::Load(level)) throw std::runtime_error("there is no level " + level);
    const auto strokes = Attempt::Read(options.drawings);
    std::printf("moved by 1.5: %s win\n", Steadiness(strokes, options.jobs).c_str());
    const auto save = [&](const std::string& moment) {
        if (!options.pictures.empty()) Playground::SavePicture(options.pictures + "/" + level + "_" + moment + ".png");
    };
    save("begin");
    const auto [end, seconds] = Playground::Play(strokes, save);
    save("end");
    const char* ends[] = {"open", "won", "lost a friend", "missed", "broken"};
    std::printf("%s after %.1f s\n", ends[static_cast<int>(end)], seconds);
}

}  // namespace

// level_strokes [-n STROKES] [-j PROCESSES] [-p FOLDER FOR PICTURES] [LEVEL...]
// level_strokes [-p FOLDER FOR PICTURES] -t "-32,-42 0,10 30,8" LEVEL
int main(int count, char** arguments) {
    Options options;
    for (int option; (option = getopt(count, arguments, "n:j:p:t:")) != -1;) {
        switch (option) {
            case 'n':
                options.strokes = std::atoi(optarg);
                break;
            case 'j':
                options.jobs = std::max(1, std::atoi(optarg));
                break;
            case 'p':
                options.pictures = optarg;
                break;
            case 't':
                options.drawings = optarg;
                break;
            default:
                return 2;
        }
    }
    options.levels.assign(arguments + optind, arguments + count);
    const Playground playground;
    if (options.levels.empty()) options.levels = AllLevels();
    if (!options.drawings.empty()) {
        try {
            Try(options.levels.front(), options);
        } catch (const std::exception& error) {
            std::fprintf(stderr, "level_strokes: %s\n", error.what());
            return 1;
        }
        return 0;
    }
    std::printf(
        "| stage | idea | wins %% | loses a friend %% | seconds | solution, moved | level |\n|-|-|-|-|-|-|-|\n");
    Playground::InCopies(options.levels.size(), 1, [&](size_t i) { Measure(options.levels[i], options); });
}
