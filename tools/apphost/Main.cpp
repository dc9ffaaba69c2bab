// Hosts a small application on the console: three plugins in layers, a diary that is saved at a pause and found again
// by the next start, a plugin that fails, and an orderly end.
//
//     build/apphost [folder for the data]

#include <cstdio>
#include <filesystem>
#include <thread>

#include "apphost/host/AppHost.h"
#include "apphost/storage/DataModelSingleton.h"
#include "engine/Application.h"
#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scene.h"

using namespace Modules::Vantor;
using Foundation::Task;

namespace {

template <class... Args>
void Say(std::string_view pattern, const Args&... args) {
    std::puts(Engine::Format(pattern, args...).c_str());
}

// Kept as Diary.dat.
struct Diary final : Storage::DataModelSingleton<Diary> {
    int32_t starts = 0;
    std::vector<std::string> guests;
    void Fields(Engine::FieldVisitor& visit) { FIELDS(starts, guests); }
    void OnBeforeSave() override { Say("  the diary is saved"); }
};

struct Doorbell : Engine::Tracked {
    void Ring() const { Say("  ding dong"); }
};

struct GuestArrived : Ioc::IEvent {
    std::string name;
};

// Tells what happens to it.
class Plugin : public IAppHostPlugin {
public:
    Plugin(const char* name, AppHostLayer layer) : name(name), layer(layer) {}
    AppHostLayer Layer() const override { return layer; }
    void Setup(IAppHostBuilder&) override {}
    Task<> ConfigureAsync(IAppHost&) override {
        Say("{0} ({1}) is configured", name, layer);
        return Task<>::FromResult();
    }
    Task<> RunAsync(IAppHost&) override {
        Say("{0} ({1}) runs", name, layer);
        return Task<>::FromResult();
    }

private:
    const char* name;
    AppHostLayer layer;
};

// Offers a service to those who come later.
struct House final : Plugin {
    House() : Plugin("House", AppHostLayer::Internal) {}
    Task<> ConfigureAsync(IAppHost& appHost) override {
        Ioc::AddSingletonService<Doorbell, Doorbell>(appHost.ServiceContainer());
        return Plugin::ConfigureAsync(appHost);
    }
};

// Takes its time, and the layers below wait.
struct Host final : Plugin {
    Host() : Plugin("Host", AppHostLayer::PreApplication) {}
    Task<> RunAsync(IAppHost& appHost) override {
        appHost.EventAggregator().AddSubscriber<GuestArrived>(
            Ioc::EventHandler<GuestArrived>([](const GuestArrived& evt, Task<>&) {
                Diary::Instance().guests.push_back(evt.name);
                Say("  {0} is welcome, as guest number {1}", evt.name, Diary::Instance().guests.size());
            }));
        Plugin::RunAsync(appHost);
        return Task<>::Run([] {
            std::this_thread::sleep_for(std::chrono::milliseconds(300));
            Say("  and has tidied up");
        });
    }
};

struct Guest final : Plugin {
    Guest() : Plugin("Guest", AppHostLayer::Application) {}
    Task<> RunAsync(IAppHost& appHost) override {
        Plugin::RunAsync(appHost);
        appHost.ServiceContainer().GetRequiredService<Doorbell>()->Ring();
        GuestArrived arrival;
        arrival.name = ++Diary::Instance().starts % 2 == 1 ? "Tom" : "Ann";
        return appHost.EventAggregator().PublishEventAsync(arrival);
    }
};

struct Burglar final : Plugin {
    Burglar() : Plugin("Burglar", AppHostLayer::PreApplication) {}
    Task<> RunAsync(IAppHost&) override { throw InvalidOperation("The door is locked."); }
};

struct Narrator final : Engine::Tracked, IAppLifecycleHandler {
    void OnAppLaunch() override {
        Say("The application has started; this is start number {0}", Diary::Instance().starts);
    }
    void OnAppResume() override { Say("It goes on"); }
    void OnAppPause() override { Say("It pauses"); }
    void OnAppQuit() override {
        Say("It ends");
        Diary::Instance().Close();
    }
};

void WaitFor(const Task<>& task) {
    while (!task.IsCompleted()) {
        Engine::Clock::Advance(1.0 / 60);
        Engine::FrameLoop::RunFrame();
        std::this_thread::sleep_for(std::chrono::milliseconds(16));
    }
}

void Run(std::initializer_list<std::shared_ptr<IAppHostPlugin>> plugins) {
    const std::shared_ptr<IAppHostBuilder> builder = AppHost::CreateDefault();
    for (const auto& plugin : plugins) builder->AddPlugin(plugin);
    WaitFor(BuildAndRunAsync(*builder, std::make_shared<Narrator>()));
}

}  // namespace

int main(int count, char** arguments) {
    Engine::Application::Options options;
    options.isUnseen = true;
    options.dataFolder =
        count > 1 ? arguments[1] : (std::filesystem::temp_directory_path() / "trazzle-apphost").string();
    if (!Engine::Application::Start(options)) return 1;

    Say("--- An application with three plugins. Its data: {0}", options.dataFolder);
    Run({std::make_shared<Guest>(), std::make_shared<Host>(), std::make_shared<House>()});
    Say("--- Somebody calls");
    Engine::Application::OnPause.Raise(true);
    Engine::Application::OnPause.Raise(false);
    Say("--- The end");
    Engine::Scene::Find("VantorAppHost")->DestroyNow();

    Say("--- Another one, whose second plugin fails: the log says why, and nothing below it starts");
    Run({std::make_shared<Guest>(), std::make_shared<Burglar>(), std::make_shared<House>()});
    AppHost::DetachAppHost(AppHost::Instance());
    Engine::Application::Stop();
}
