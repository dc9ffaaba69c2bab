/*
 * Holds the main function of the benchmarks and measures how long the game takes to start.
 * StartOfTheGame launches this same program again with one of two arguments, main sends that
 * process to StartUnseen or StartInWindow, and its exit code comes back through waitpid: 0 for a
 * start that succeeded, anything else as an error. Every pass needs a fresh process, because what
 * a start has made stays in the one that made it.
 */
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>

#include "../Measured.h"
#include "engine/Application.h"
#include "engine/scene/FrameLoop.h"
#include "game/ApplicationManager.h"
#include "game/GameManager.h"
#include "presentation/input/TouchManager.h"
#include "presentation/screens/UiScreenManager.h"

extern char** environ;

namespace {

constexpr const char* startUnseen = "--start-unseen";
constexpr const char* startInWindow = "--start-in-window";

bool isLaunched = false;

// Everything from the first instruction to the first level that can be played, without the time of fades.
int StartUnseen() {
    StartEngine();
    Trazzle::GameManager::OnGameLaunched.Add([] { isLaunched = true; });
    Trazzle::ApplicationManager::OpenFirstScene();
    for (int frame = 0; frame < 600 && !isLaunched; ++frame) RunFrames(1);
    _exit(isLaunched ? 0 : 1);
}

// What a player waits for until his first drawing counts.
int StartInWindow() {
    Engine::Application::Options options;
    options.contentFolder = TRAZZLE_CONTENT;
    options.isSaved = false;
    Engine::Application::Start(options);
    Trazzle::GameManager::OnGameLaunched.Add([] { isLaunched = true; });
    Engine::FrameLoop::At(Engine::Phase::Input).Add([](float) {
        if (isLaunched && Trazzle::TouchManager::Instance()->IsEnabled() &&
            Trazzle::Ui::UiScreenManager::Instance()->IsTouchable())
            _exit(0);  // the frame before has been seen
    });
    Trazzle::ApplicationManager::OpenFirstScene();
    Engine::Application::Run();
    return 1;
}

void StartOfTheGame(benchmark::State& state, const char* argument) {
    const std::string program = std::filesystem::read_symlink("/proc/self/exe");
    char* const arguments[] = {const_cast<char*>(program.c_str()), const_cast<char*>(argument), nullptr};
    for (auto _ : state) {
        pid_t process = 0;
        int result = posix_spawn(&process, program.c_str(), nullptr, nullptr, arguments, environ);
        // Without a child there is nothing to wait for, and result keeps the error of posix_spawn;
        // otherwise the wait status replaces it.
        if (result == 0) waitpid(process, &result, 0);
        if (result != 0) state.SkipWithError("the game does not start");
    }
}
BENCHMARK_CAPTURE(StartOfTheGame, unseen, startUnseen)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(StartOfTheGame, window, startInWindow)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(1);

}  // namespace

int main(int count, char** arguments) {
    // Has to come before the benchmark library sees the arguments, as it would report these as
    // unrecognized.
    if (count == 2 && arguments[1] == std::string_view(startUnseen)) return StartUnseen();
    if (count == 2 && arguments[1] == std::string_view(startInWindow)) return StartInWindow();
    benchmark::Initialize(&count, arguments);
    if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 1;
    benchmark::RunSpecifiedBenchmarks();
    // _exit does not flush the streams, so what is still buffered of the results has to be written
    // here.
    std::fflush(nullptr);
    _exit(0);  // the game would run on beside the end of its parts
}
