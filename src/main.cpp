#include "engine/Application.h"
#include "game/ApplicationManager.h"
#ifdef TRAZZLE_DEVELOPMENT
#include "devmenu/LevelWorkshop.h"
#include "devmenu/game/MazewickDevContent.h"
#endif

namespace {

// Until the player leaves.
void Play(const Engine::Action<>& onStarted = nullptr) {
    Engine::Application::Options options;
    options.title = "Trazzle";
    options.contentFolder = TRAZZLE_CONTENT;
    if (!Engine::Application::Start(options)) return;
    onStarted();
    Trazzle::ApplicationManager::OpenFirstScene();
    Engine::Application::Run();
    Engine::Application::Stop();
}

}  // namespace

#ifdef TRAZZLE_DEVELOPMENT
int main(int count, char** arguments) {
    Trazzle::LevelWorkshop workshop(count, arguments, TRAZZLE_BUILD_CONTENT);
    Play([&workshop] {
        workshop.Start();
        Trazzle::Ua::MazewickDevContent::AddToGame();
    });
    return workshop.End();
}
#else
int main() { Play(); }
#endif
