#include "devmenu/LevelWorkshop.h"
#include "engine/Application.h"
#include "game/ApplicationManager.h"

namespace {

// Until the player leaves.
void Play(const Engine::Action<>& onStarted = nullptr) {
    Engine::Application::Options options;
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
    Play([&workshop] { workshop.Start(); });
    return workshop.End();
}
#else
int main() { Play(); }
#endif
