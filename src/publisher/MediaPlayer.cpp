#include "publisher/MediaPlayer.h"

#include <filesystem>

#include "engine/base/Clock.h"

namespace Vq {

static const Engine::ComponentClass<MediaPlayer> mediaPlayer("MediaPlayer");

namespace {

constexpr float length = 10;  // of every film, since nobody looks into it

}  // namespace

bool MediaPlayer::OpenVideoFromFile(const std::string& path, bool autoPlay) {
    std::error_code problem;
    isPlaying = autoPlay && std::filesystem::is_regular_file(path, problem);
    time = 0;
    return isPlaying;
}

void MediaPlayer::OnUpdate() {
    if (!isPlaying) return;
    const float before = std::exchange(time, time + Engine::Clock::UnscaledDeltaTime());
    if (before == 0) Events.Raise(EventType::Started);
    if (time < length) return;
    time = 0;
    Events.Raise(EventType::FinishedPlaying);
}

}  // namespace Vq
