#include "Entrance.h"
#include "GuestBook.h"
#include "apphost/host/AppHost.h"
#include "engine/Application.h"

using namespace Modules::Vantor;

// A doorman, who knows how often somebody has rung.
int main() {
    if (!Engine::Application::Start({.name = "doorman", .title = "The doorman", .contentFolder = TRAZZLE_CONTENT}))
        return 1;
    const auto builder = AppHost::CreateDefault();
    builder->AddPlugin(std::make_shared<Entrance>());
    builder->AddPlugin(std::make_shared<Reception>());
    BuildAndRunAsync(*builder);
    Engine::Application::Run();
    Engine::Application::Stop();
}
