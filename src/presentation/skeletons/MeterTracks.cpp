#include "presentation/skeletons/MeterTracks.h"

#include "core/store/CustomDebug.h"

namespace Modules::UiKit {

void MeterTracks::Begin(Engine::SkeletonPlayer& player, const std::string& fillAnimation, const Numbers& trackNumbers) {
    End();
    skeleton = &player;
    numbers = trackNumbers;
    bar = &Play(numbers.fill, fillAnimation);
    bar->SetTimeScale(0);
    SetLevel(0);
}

void MeterTracks::Strike(const std::string& animation, const std::string& event, Engine::Action<> struck) {
    Engine::TrackEntry& entry = Play(numbers.strike, animation);
    End();
    if (!skeleton->HasAnimation(animation)) return struck();
    listening.To(entry.OnEvent, this, [this, event, struck](Engine::TrackEntry&, const Engine::SkeletonEvent& told) {
        const Engine::Action<> callback = told.name == event ? struck : Engine::Action<>();
        End();
        callback();
    });
}

void MeterTracks::SetLevel(float level) {
    if (bar) bar->SetTrackTime(level);
}

Engine::TrackEntry& MeterTracks::Play(int track, const std::string& animation) {
    if (!skeleton->HasAnimation(animation)) General::CustomDebug::Log("Not found anim data. Name = " + animation);
    return skeleton->State()->SetAnimation(track, animation, false);
}

}  // namespace Modules::UiKit
