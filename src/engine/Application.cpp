#include "engine/Application.h"

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <nlohmann/json.hpp>
#include <thread>

#include "engine/animation/Animator.h"
#include "engine/animation/Tweens.h"
#include "engine/audio/Audio.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/device/SystemLanguages.h"
#include "engine/device/Window.h"
#include "engine/input/Input.h"
#include "engine/net/WebRequest.h"
#include "engine/physics/Physics.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Asset.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/storage/PreferenceStore.h"
#include "engine/text/Localization.h"
#include "engine/ui/UiSystem.h"

namespace Engine {

namespace {

std::string dataFolder;
bool isQuitting = false;

std::string UserDataFolder() {
    if (const char* chosen = std::getenv("TRAZZLE_DATA"); chosen && *chosen) return chosen;
    if (const char* xdg = std::getenv("XDG_DATA_HOME"); xdg && *xdg == '/') return std::string(xdg) + "/trazzle";
    const char* home = std::getenv("HOME");
    return std::string(home ? home : ".") + "/.local/share/trazzle";
}

void OpenContent(const std::string& folder) {
    if (!Assets::Open(folder)) {
        Log::Error("There is no built content in " + folder);
        return;
    }
    Guarded("layers.json", [] {
        const auto layers = nlohmann::json::parse(Assets::ReadFile("layers.json"));
        Layers::Define(layers.at("layers"), layers.at("sortingLayers"));
        for (const auto& pair : layers.at("ignored"))
            Physics::IgnoreLayers(Layers::Find(pair.at(0).get<std::string>()),
                                  Layers::Find(pair.at(1).get<std::string>()));
    });
    Localization::Load();
    if (Window::IsSeen()) Guarded("icon.png", [] { Window::SetIcon(Image::FromPng(Assets::ReadFile("icon.png"))); });
}

// Once for the whole process, however often the application starts in it.
void ConnectWindow() {
    static bool isConnected = false;
    if (std::exchange(isConnected, true)) return;
    Window::OnClosed.Add(&Application::Quit);
    Window::OnResized.Add(&Graphics::Resize);
    Window::OnExposed.Add(&Graphics::Refresh);
    Window::OnMinimized.Add([](bool isMinimized) { Application::OnPause.Raise(isMinimized); });
    Window::OnMinimized.Add([wasSilent = false](bool isMinimized) mutable {
        if (isMinimized) wasSilent = Audio::IsPaused();
        Audio::SetPaused(isMinimized || wasSilent);
        Audio::SetAsleep(isMinimized);
    });
    Window::OnFocus.Add([](bool hasFocus) { Application::OnFocus.Raise(hasFocus); });
    FrameLoop::At(Phase::Input).Add([](float) { Window::Update(); });
    FrameLoop::At(Phase::Render).Add([](float) { Graphics::DrawFrame(); });
}

}  // namespace

void Application::Start(const Options& options) {
    isQuitting = false;
    dataFolder = options.dataFolder.empty() ? UserDataFolder() : options.dataFolder;
    std::error_code error;
    std::filesystem::create_directories(dataFolder, error);
    if (error) Log::Warning("The data folder cannot be made, nothing will be saved: " + dataFolder);
    if (options.isUnseen) Clock::DriveByHand();
    PreferenceStore::Start();
    Window::Open(options.title, options.width, options.height, options.isUnseen);
    Graphics::Start(options.width, options.height);
    ConnectWindow();
    Input::Start();
    Physics::Start();
    Audio::Start(options.isUnseen);

    FrameLoop::At(Phase::Input).Add([](float) { WebRequest::Update(); });
    if (!options.contentFolder.empty()) OpenContent(options.contentFolder);
    if (!options.isUnseen) Localization::SetLanguageByCode(SystemLanguages());
    Tweens::Start();
    Animator::Start();
    UiSystem::Start();
}

void Application::Run() {
    using namespace std::chrono;
    constexpr auto frame = duration_cast<steady_clock::duration>(duration<double>(1.0 / 60));
    auto next = steady_clock::now();
    while (!isQuitting) {
        if (Window::IsMinimized()) {
            Window::Wait();  // until it is back
            Window::Update();
            next = steady_clock::now();
        } else {
            FrameLoop::RunFrame();
        }
        next += frame;
        const auto now = steady_clock::now();
        if (next < now) next = now;  // too late already: no frames are made up for
        std::this_thread::sleep_until(next);
    }
}

void Application::Quit() { isQuitting = true; }
bool Application::IsQuitting() { return isQuitting; }

void Application::Stop() {
    Guarded("OnQuit", [] { OnQuit.Raise(); });
    for (Node* root : std::vector<Node*>(Scene::Roots().begin(), Scene::Roots().end())) root->Destroy();
    Scene::DestroyDoomed();
    FreeRetired();
    UiSystem::Stop();
    Physics::Stop();
    Animator::Stop();
    Tweens::Stop();
    Input::Stop();
    Assets::Close();
    Audio::Stop();
    Graphics::Stop();
    Window::Close();
    PreferenceStore::Stop();  // last, since all others may still write to it
}

const std::string& Application::DataFolder() { return dataFolder; }
std::string Application::Version() { return TRAZZLE_VERSION; }

bool Application::IsDevelopmentBuild() {
#ifdef TRAZZLE_DEVELOPMENT
    return true;
#else
    return false;
#endif
}

}  // namespace Engine
