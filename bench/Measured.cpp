/*
 * Starts the engine for the benchmarks and counts allocations by replacing the global operator
 * new. StartEngine and OpenWindow share one Start, which does its work only at the first call.
 * After that time moves only when a caller advances it, as RunFrames does.
 */
#include "Measured.h"

#include <atomic>
#include <cstdlib>
#include <filesystem>
#include <new>

#include "engine/Application.h"
#include "engine/audio/Audio.h"
#include "engine/base/Clock.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scene.h"

namespace {
// Atomic, because threads other than the measuring one may allocate too.
std::atomic<int64_t> allocations = 0;
}

int64_t AllocationCount() { return allocations; }

// The standard array form calls this one, so it is counted as well; the forms for over-aligned
// types are not. Memory comes from malloc, so both deletes below must use free.
void* operator new(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

namespace {

void Start(Engine::Application::Options options) {
    // A local static is set once, so the options of later calls are ignored: OpenWindow after
    // StartEngine opens no window.
    [[maybe_unused]] static const bool isStarted = [&] {
        Engine::Audio::SetHeard(false);
        options.dataFolder = (std::filesystem::temp_directory_path() / "trazzle-bench").string();
        options.contentFolder = TRAZZLE_CONTENT;
        options.isSaved = false;
        Engine::Application::Start(options);
        Engine::Clock::DriveByHand();
        return true;
    }();
}

}  // namespace

void StartEngine() { Start({.isUnseen = true}); }

void OpenWindow(int width, int height) { Start({.width = width, .height = height}); }

void RunFrames(int count) {
    for (int i = 0; i < count; ++i) {
        Engine::Clock::Advance(1.0 / 60);
        Engine::FrameLoop::RunFrame();
    }
}

void Discard(Engine::Node& node) {
    // The order matters: the node is marked, then what is marked is destroyed, then what was
    // retired is freed.
    node.Destroy();
    Engine::Scene::DestroyDoomed();
    Engine::FreeRetired();
}
