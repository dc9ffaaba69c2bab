#include "Entrance.h"
#include "GuestBook.h"
#include "apphost/host/AppHost.h"
#include "engine/Application.h"

using namespace Modules::Vantor;

// A doorman, who knows how often somebody has rung.
int main() {
    Engine::Application::Options options;
    options.name = "doorman";
    options.title = "The doorman";
    options.contentFolder = TRAZZLE_CONTENT;
    if (!Engine::Application::Start(options)) return 1;
    const auto builder = AppHost::CreateDefault();
    builder->AddPlugin(std::make_shared<Entrance>());
    builder->AddPlugin(std::make_shared<Reception>());
    BuildAndRunAsync(*builder);
    Engine::Application::Run();
    Engine::Application::Stop();
}
