#include "engine/Application.h"

#include <malloc.h>

#include <chrono>
#include <csignal>
#include <filesystem>
#include <nlohmann/json.hpp>
#include <thread>

#include "engine/animation/Animator.h"
#include "engine/animation/Tweens.h"
#include "engine/audio/Audio.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/device/Notice.h"
#include "engine/device/SystemLanguages.h"
#include "engine/input/Input.h"
#include "engine/net/WebRequest.h"
#include "engine/physics/Physics.h"
#include "engine/render/Graphics.h"
#include "engine/render/Window.h"
#include "engine/scene/Asset.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/storage/DataFolder.h"
#include "engine/storage/FolderClaim.h"
#include "engine/storage/PreferenceStore.h"
#include "engine/text/Localization.h"
#include "engine/ui/UiSystem.h"

namespace Engine {

namespace {

bool isQuitting = false;
bool isNextLate = false;

// Lasts until the condition holds, and is seen when that takes a while. False when the player does not wait for it.
template <class Condition>
bool WaitForSave(const Application::Options& options, Condition isReady) {
    using namespace std::chrono;
    const auto start = steady_clock::now();
    std::unique_ptr<Notice> notice;
    while (!isReady()) {
        if (!options.isUnseen && !notice && steady_clock::now() - start > milliseconds(500))
            notice = std::make_unique<Notice>(Notice::Kind::WaitingForSave, options.title);
        if (notice && !notice->Show()) return false;
        std::this_thread::sleep_for(milliseconds(30));
    }
    return true;
}

// False when the player leaves the game at that.
bool Tell(Notice::Kind kind, const std::string& title, std::chrono::seconds longest) {
    Notice notice(kind, title);
    const auto end = std::chrono::steady_clock::now() + longest;
    while (notice.Show() && std::chrono::steady_clock::now() < end)
        std::this_thread::sleep_for(std::chrono::milliseconds(30));
    return !notice.IsLeft();
}

bool HasAllFiles() {
    for (const Assets::Entry& entry : Assets::List({})) {
        std::error_code unknown;
        if (std::filesystem::exists(Assets::Folder() + "/" + entry.file, unknown)) continue;
        Log::Error("A file of the content is missing: " + entry.file);
        return false;
    }
    return true;
}

// False when there is nothing to play with, or the player leaves since something is missing. Without a few files the
// game goes on as well as it can.
bool OpenContent(const Application::Options& options) {
    if (options.contentFolder.empty()) return true;
    const bool isThere = Assets::Open(options.contentFolder);
    if (!isThere) Log::Error("There is no built content in " + options.contentFolder);
    if (options.isUnseen || (isThere && HasAllFiles())) return isThere;
    return Tell(Notice::Kind::NoContent, options.title, std::chrono::hours(1)) && isThere;
}

// False when another game plays with what is saved there; that one comes to the front.
bool ClaimDataFolder(const Application::Options& options) {
    auto answer = FolderClaim::Answer::Ours;
    const bool isAnswered = WaitForSave(options, [&answer] {
        answer = FolderClaim::Ask(DataFolder::Path());
        return answer != FolderClaim::Answer::Ending;
    });
    if (!isAnswered || answer == FolderClaim::Answer::Ours) return isAnswered;
    Log::Info("The game is already running");
    if (!options.isUnseen) Tell(Notice::Kind::AlreadyRunning, options.title, std::chrono::seconds(3));
    FolderClaim::CallPlayer();
    return false;
}

// A closed terminal and the end of a session end the game in order, as a termination does. A reader of the log who has
// gone does not end it at all.
void HearOfTheEnd() {
    std::signal(SIGPIPE, SIG_IGN);
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
}

// Pictures come and go. Left alone, the library soon keeps their room, in holes that little else fits into. What each
// frame needs for a moment stays, though.
void ReturnLargeBlocks() {
#ifdef M_MMAP_THRESHOLD
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    mallopt(M_TRIM_THRESHOLD, 4 << 20);
#endif
}

void ReadContent() {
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
    // Others save their own state when they hear of the same, so the disk is written a moment later.
    Application::OnPause.Add([](bool isPaused) {
        if (isPaused) PreferenceStore::SaveSoon();
    });
    Application::OnFocus.Add([](bool hasFocus) {
        if (!hasFocus) PreferenceStore::SaveSoon();
    });
    FrameLoop::At(Phase::Input).Add([](float) { Window::Update(); });
    FrameLoop::At(Phase::Render).Add([](float) {
        if (!isNextLate) Graphics::DrawFrame();
    });
}

}  // namespace

bool Application::Start(Options options) {
    isQuitting = false;
    if (options.title.empty()) options.title = options.name;
    if (!options.isUnseen && !Window::HasDisplay()) {
        Log::Error("There is no display to open a window on: neither DISPLAY nor WAYLAND_DISPLAY leads to one");
        Window::Close();
        return false;
    }
    ReturnLargeBlocks();
    DataFolder::Choose(options.dataFolder, options.name);
    const auto getSave = [&options] {
        return ClaimDataFolder(options) && WaitForSave(options, &PreferenceStore::Start);
    };
    const bool isReady = OpenContent(options) && (!options.isSaved || getSave());
    if (!isReady) {
        Window::Close();
        FolderClaim::Release();
        Assets::Close();
        return false;
    }
    const auto [width, height] = Window::Open(options.title, options.width, options.height, options.isUnseen);
    if (!options.isUnseen && !Window::IsSeen()) {
        Window::Close();
        Tell(Notice::Kind::NoPicture, options.title, std::chrono::hours(1));
        PreferenceStore::Stop();
        FolderClaim::Release();
        Assets::Close();
        return false;
    }
    if (options.isUnseen) Clock::DriveByHand();
    HearOfTheEnd();
    Graphics::Start(width, height);
    ConnectWindow();
    Input::Start();
    Physics::Start();
    Audio::Start(options.isUnseen);

    FrameLoop::At(Phase::Input).Add([](float) { WebRequest::Update(); });
    if (!options.contentFolder.empty()) ReadContent();
    if (!options.isUnseen) Localization::SetLanguageByCode(SystemLanguages());
    Tweens::Start();
    Animator::Start();
    UiSystem::Start();
    return true;
}

// All frames are equally long, whatever the machine does, so that it always plays the same game. Those that are late are
// played one after the other, and only the last of them is drawn.
void Application::Run() {
    using namespace std::chrono;
    constexpr auto frame = duration_cast<steady_clock::duration>(duration<double>(1.0 / 60));
    constexpr auto longestDelay = 6 * frame;
    auto next = steady_clock::now();
    while (!isQuitting) {
        if (FolderClaim::WasCalled()) Window::BringToFront();
        if (Window::IsMinimized()) {
            Window::Wait();  // until it is back
            Window::Update();
            next = steady_clock::now();
            continue;
        }
        const auto now = steady_clock::now();
        next = std::max(next, now - longestDelay);
        do {
            next += frame;
            isNextLate = next <= now;
            FrameLoop::RunFrame();
        } while (isNextLate && !isQuitting);
        std::this_thread::sleep_until(next);
    }
    isNextLate = false;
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
    Graphics::Stop();
    Window::Close();
    FolderClaim::BeginEnd();
    PreferenceStore::Stop();  // after all that may still write to it
    FolderClaim::Release();
    Audio::Stop();  // a sound server that starts or hangs lets it wait, but not the player
}

std::string Application::Version() { return TRAZZLE_VERSION; }

bool Application::IsDevelopmentBuild() {
#ifdef TRAZZLE_DEVELOPMENT
    return true;
#else
    return false;
#endif
}

}  // namespace Engine
