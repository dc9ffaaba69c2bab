#include "apphost/host/AppHost.h"
#include "engine/Application.h"
#include "engine/base/Log.h"

using namespace Modules::Vantor;

// All that this application does.
struct Greeting final : IAppHostPlugin {
    Foundation::Task<> RunAsync(IAppHost&) override {
        Engine::Log::Info("Hello!");
        Engine::Application::Quit();
        return Foundation::Task<>::FromResult();
    }
};

int main() {
    if (!Engine::Application::Start({.name = "greeting"})) return 1;
    BuildAndRunAsync(AppHost::CreateDefault()->AddPlugin(std::make_shared<Greeting>()));
    Engine::Application::Run();
    Engine::Application::Stop();
}
