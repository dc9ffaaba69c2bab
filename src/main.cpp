#include "engine/Application.h"
#include "game/ApplicationManager.h"

int main() {
    Engine::Application::Options options;
    options.contentFolder = TRAZZLE_CONTENT;
    Engine::Application::Start(options);
    Trazzle::ApplicationManager::OpenFirstScene();
    Engine::Application::Run();
    Engine::Application::Stop();
    return 0;
}
