#include "engine/audio/Audio.h"

#include <array>

#include "engine/audio/AudioSource.h"
#include "engine/audio/Mixer.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {

namespace {

struct Group {
    float volume = 1;
    bool isMuted = false;
};
std::array<Group, 3> groups;

Group& Get(AudioGroup group) { return groups.at(static_cast<size_t>(group)); }

}  // namespace

float Audio::Volume(AudioGroup group) { return Get(group).volume; }

void Audio::SetVolume(AudioGroup group, float volume) {
    Get(group).volume = Clamp01(volume);
    for (AudioSource* source : sounding) source->Adjust();
}

bool Audio::IsMuted(AudioGroup group) { return Get(group).isMuted; }

void Audio::SetMuted(AudioGroup group, bool value) {
    Get(group).isMuted = value;
    for (AudioSource* source : sounding) source->Adjust();
}

float Audio::Gain(AudioGroup group) { return Get(group).isMuted ? 0 : Get(group).volume; }

bool Audio::IsPaused() { return Mixer::IsPaused(); }
void Audio::SetPaused(bool value) { Mixer::SetPaused(value); }
void Audio::SetAsleep(bool value) { Mixer::SetAsleep(value); }
float Audio::Level() { return Mixer::Level(); }
void Audio::SetListener(Listener listener) { Mixer::SetListener(std::move(listener)); }

void Audio::SetHeard(bool value) { Mixer::SetHeard(value); }

void Audio::Start(bool isUnseen) {
    groups = {};
    Mixer::Open(isUnseen);
    FrameLoop::At(Phase::Input).Add([](float) { Update(); });
}

void Audio::Stop() { Mixer::Close(); }

void Audio::Update() {
    Mixer::Update(!sounding.empty());
    // Backwards, since a source leaves the list when it has ended.
    for (size_t i = sounding.size(); i-- > 0;) sounding[i]->Update();
}

}  // namespace Engine
