#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>

#include "../Measured.h"
#include "game/ApplicationManager.h"
#include "game/GameManager.h"

extern char** environ;

namespace {

constexpr const char* argument = "--only-start";

// Everything from the first instruction to the first level that can be played, without the time of fades.
int OnlyStart() {
    static bool isLaunched = false;
    StartEngine();
    Trazzle::GameManager::OnGameLaunched.Add([] { isLaunched = true; });
    Trazzle::ApplicationManager::OpenFirstScene();
    for (int frame = 0; frame < 600 && !isLaunched; ++frame) RunFrames(1);
    _exit(isLaunched ? 0 : 1);
}

void StartOfTheGame(benchmark::State& state) {
    const std::string program = std::filesystem::read_symlink("/proc/self/exe");
    char* const arguments[] = {const_cast<char*>(program.c_str()), const_cast<char*>(argument), nullptr};
    for (auto _ : state) {
        pid_t process = 0;
        int result = posix_spawn(&process, program.c_str(), nullptr, nullptr, arguments, environ);
        if (result == 0) waitpid(process, &result, 0);
        if (result != 0) state.SkipWithError("the game does not start");
    }
}
BENCHMARK(StartOfTheGame)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace

int main(int count, char** arguments) {
    if (count == 2 && arguments[1] == std::string_view(argument)) return OnlyStart();
    benchmark::Initialize(&count, arguments);
    if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 1;
    benchmark::RunSpecifiedBenchmarks();
    return 0;
}
