#include "uikit/sounds/SoundService.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "core/ioc/FluentDescriptor.h"
#include "core/store/StatisticsManager.h"
#include "presentation/sounds/SoundManager.h"

using namespace Modules::General;
using Modules::Sound::MusicCategory;
using Modules::Sound::SoundManager;

namespace Modules::UiKit {

class SoundService::Sound final : public IAudioSourceWrapper {
public:
    explicit Sound(Engine::Guid id, Finished finished) : id(id), finished(std::move(finished)) {}
    explicit Sound(Engine::AudioSource& source, Finished finished) : source(&source), finished(std::move(finished)) {}

    bool IsOver() const { return source ? !source->IsPlaying() : !SoundManager::Instance()->IsActive(id); }
    void Stop() {
        if (source) source->Stop();
        if (SoundManager* sounds = SoundManager::InstanceIfExist()) sounds->StopSound(id);
    }
    void TellOfEnd() { finished(this); }

private:
    Engine::Guid id;
    Engine::Ref<Engine::AudioSource> source;
    Finished finished;
};

void SoundService::Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                            Engine::Action<IRegisterable&, InitializationStatus>) {
    Foundation::Ioc::CreateService<SoundService>(container, Foundation::Ioc::ServiceRef(this))
        .BindTo<ISoundManager>()
        .AsSingleton();
    sources = &Engine::Node::Create("KitSounds", &SoundManager::Instance()->Owner());
    Scheduler::Instance().ScheduleMethod(this, {this, &SoundService::Update});
    if (const auto statistics = container.GetService<IStatisticsManager>()) {
        SetMusicEnabled(statistics->IsMusicEnabled());
        SetSoundEnabled(statistics->IsSoundEnabled());
    }
    onCompleteCallback();
}

bool SoundService::ContainsSound(const std::string& key) const {
    return clips.Find(key) || SoundManager::Instance()->GetSoundCategory(key);
}

void SoundService::AddSound(const std::string& key, Engine::AudioClip* clip, bool replacesExisting, int) {
    if (clip && (replacesExisting || !ContainsSound(key))) clips.Set(key, clip);
}

SoundService::Handle SoundService::Play(const std::string& key, Finished finishPlayCallback) {
    if (const auto* clip = clips.Find(key)) {
        Engine::AudioSource& source = FreeSource();
        source.SetClip(clip->Get());
        source.PlayOneShot();
        playing.push_back(std::make_shared<Sound>(source, std::move(finishPlayCallback)));
    } else {
        playing.push_back(
            std::make_shared<Sound>(SoundManager::Instance()->PlayOneShot(key), std::move(finishPlayCallback)));
    }
    return playing.back().get();
}

SoundService::Handle SoundService::AddSoundAndPlay(const std::string& key, Engine::AudioClip* soundClip,
                                                   Finished finishPlayCallback) {
    AddSound(key, soundClip, false, -1);
    return Play(key, std::move(finishPlayCallback));
}

bool SoundService::Stop(const Handle& handle) {
    const auto found = std::ranges::find(playing, handle.Get(), &std::shared_ptr<Sound>::get);
    if (!handle || found == playing.end()) return false;
    (*found)->Stop();
    return true;
}

void SoundService::SetMusicEnabled(bool isEnabled) {
    SoundManager::Instance()->MuteCategory(MusicCategory::Music, !isEnabled);
}

void SoundService::SetSoundEnabled(bool isEnabled) {
    for (const auto category : {MusicCategory::Ui, MusicCategory::Ingame})
        SoundManager::Instance()->MuteCategory(category, !isEnabled);
    for (auto* source : sources->GetAllBelow<Engine::AudioSource>(true)) source->SetMuted(!isEnabled);
}

Engine::AudioSource& SoundService::FreeSource() {
    for (auto* source : sources->GetAllBelow<Engine::AudioSource>(true)) {
        if (!source->IsPlaying()) return *source;
    }
    auto& source = Engine::Node::Create("source", sources.Get()).Add<Engine::AudioSource>();
    source.SetGroup(Engine::AudioGroup::Ui);
    source.SetMuted(SoundManager::Instance()->IsMutedCategory(MusicCategory::Ui));
    return source;
}

void SoundService::Update() {
    const auto isPlaying = [](const std::shared_ptr<Sound>& sound) { return !sound->IsOver(); };
    const auto firstOver = std::ranges::stable_partition(playing, isPlaying).begin();
    const std::vector<std::shared_ptr<Sound>> over(firstOver, playing.end());
    playing.erase(firstOver, playing.end());
    for (const auto& sound : over) sound->TellOfEnd();
}

}  // namespace Modules::UiKit
