#include "engine/Application.h"
#include "game/ApplicationManager.h"
#ifdef TRAZZLE_DEVELOPMENT
#include "devmenu/LevelWorkshop.h"
#include "devmenu/game/MazewickDevContent.h"
#endif

namespace {

// Until the player leaves. False when the game cannot be played.
bool Play(const Engine::Action<>& onStarted = nullptr) {
    Engine::Application::Options options;
    options.title = "Trazzle";
    options.contentFolder = TRAZZLE_CONTENT;
    if (!Engine::Application::Start(options)) return false;
    onStarted();
    Trazzle::ApplicationManager::OpenFirstScene();
    Engine::Application::Run();
    Engine::Application::Stop();
    return true;
}

}  // namespace

#ifdef TRAZZLE_DEVELOPMENT
int main(int count, char** arguments) {
    Trazzle::LevelWorkshop workshop(count, arguments, TRAZZLE_BUILD_CONTENT);
    const bool isPlayed = Play([&workshop] {
        workshop.Start();
        Trazzle::Ua::MazewickDevContent::AddToGame();
    });
    return isPlayed ? workshop.End() : 1;
}
#else
int main() { return Play() ? 0 : 1; }
#endif
