#include "app/shell/ApplicationManager.h"
#include "engine/Application.h"

int main() {
    Engine::Application::Options options;
    options.contentFolder = TRAZZLE_CONTENT;
    Engine::Application::Start(options);
    Trazzle::ApplicationManager::OpenFirstScene();
    Engine::Application::Run();
    Engine::Application::Stop();
    return 0;
}
