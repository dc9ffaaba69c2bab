#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace Vq {

// Plays a film where its node stands, over and over. A desktop shows the sign of a film instead, for as long.
class MediaPlayer final : public Engine::Component {
public:
    enum class EventType { Started = 0, FinishedPlaying = 1 };
    Engine::Event<EventType> Events;

    // Starts with the next frame. False without such a file.
    bool OpenVideoFromFile(const std::string& path, bool autoPlay);

    void OnUpdate() override;

private:
    bool isPlaying = false;
    float time = 0;  // played, in real seconds
};
ENUM_NAMES(MediaPlayer::EventType, Started, FinishedPlaying)

}  // namespace Vq
