#pragma once

#include <atomic>
#include <memory>

#include "engine/scene/Asset.h"

namespace Engine {

// A sound that can be played. It is read in the background when it is first played; a long one is forgotten again when
// nobody plays it any more.
class AudioClip final : public Asset {
public:
    // Any sound file that the system's libraries know.
    explicit AudioClip(std::string file) : file(std::move(file)) {}

private:
    friend class AudioSource;
    class Recording;

    std::shared_ptr<Recording> Record();

    std::string file;
    std::shared_ptr<Recording> kept;
    std::weak_ptr<Recording> latest;
};

// The samples of a clip. Freed on the main thread.
class AudioClip::Recording {
public:
    ~Recording();
    // Read, or found to be unreadable.
    bool IsReady() const { return isReady; }
    // 0 when it is unreadable.
    unsigned Buffer() const { return buffer; }
    void Read(const std::string& file);

private:
    std::atomic<bool> isReady = false;
    unsigned buffer = 0;
};

}  // namespace Engine
