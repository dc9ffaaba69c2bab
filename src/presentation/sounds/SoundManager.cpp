/*
 * Routes sound requests to the category that can answer them. A request by key goes to the first
 * category whose container knows the key and returns an id; later calls with that id find the
 * category whose player still has it. All categories share one config cache and one limiter, which
 * this class owns. Each frame it counts down the limiter and moves the music volume towards its
 * hushed or full level.
 */
#include "presentation/sounds/SoundManager.h"

#include <algorithm>

#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Clock.h"

namespace Modules::Sound {

using Modules::General::CustomPlayerPrefs;

static const Engine::ComponentClass<SoundManager> soundManager("SoundManager");

void SoundManager::CategoryData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(category, itemsContainer, categoryMixerGroup);
}

void SoundManager::Fields(Engine::FieldVisitor& visit) { FIELDS(containers, isDebugging); }

void SoundManager::OnCreated() {
    SingletonSceneActor::OnCreated();
    // All categories start audible, and saved values then replace these defaults. This has to come
    // before the categories are built, because each takes its mute state in its constructor.
    mutedCategories = {{MusicCategory::Ui, false}, {MusicCategory::Ingame, false}, {MusicCategory::Music, false}};
    // Copied before the saved values are read, so a saved mute doesn't count as a pause.
    pausedCategories = mutedCategories;
    for (const auto& [category, isMuted] : CustomPlayerPrefs::GetObjectValue<Muted>(PrefsKeys::MutedCategories, {}))
        mutedCategories.Set(category, isMuted);

    for (const CategoryData& data : containers) {
        categories.push_back(std::make_unique<SoundCategory>(data.category, *data.itemsContainer,
                                                             data.categoryMixerGroup, audioCache, Owner(),
                                                             IsMutedCategory(data.category), audioLimiter));
    }
}

void SoundManager::OnUpdate() {
    constexpr float hushedVolume = 0.3f;
    constexpr float secondsToChange = 0.25f;
    // Unscaled time keeps delays and hushes at their real length when the game time is slowed.
    audioLimiter.CustomUpdate(Engine::Clock::UnscaledDeltaTime());
    const float volume = Engine::Audio::Volume(Engine::AudioGroup::Music);
    const float wanted = Engine::Clock::UnscaledTime() < hushEnd ? hushedVolume : 1;
    // A full change from 0 to 1 would take 0.25 seconds, so going from 1 to 0.3 takes 0.175. In a
    // frame of 0.02 seconds the step is 0.08, and 1 becomes 0.92. The clamp stops exactly at the
    // wanted value.
    const float step = Engine::Clock::UnscaledDeltaTime() / secondsToChange;
    if (volume != wanted)
        Engine::Audio::SetVolume(Engine::AudioGroup::Music, Engine::Clamp(wanted, volume - step, volume + step));
}

void SoundManager::HushMusic(float seconds) {
    // A short hush can't cut a longer one: 3 seconds asked for at 10 end at 13, and 1 more second
    // asked for at 11 leaves that as it is.
    hushEnd = std::max(hushEnd, Engine::Clock::UnscaledTime() + static_cast<double>(seconds));
}

SoundManager::Guid SoundManager::PlaySound(const std::string& key, float volume, bool isLooping) {
    SoundCategory* category = GetSoundCategory(key);
    return category ? category->PlaySound(key, volume, isLooping) : Guid();
}

SoundManager::Guid SoundManager::PlayOneShot(const std::string& key, float volume) {
    SoundCategory* category = GetSoundCategory(key);
    return category ? category->PlayOneShot(key, volume) : Guid();
}

void SoundManager::StopSound(Guid id) {
    // An id that no player has any more finds no category, and the call does nothing. The other
    // calls by id work the same way.
    if (SoundCategory* category = GetSoundCategory(id)) category->Player().Plays().StopSound(id);
}

void SoundManager::PauseSound(Guid id, bool isPause) {
    if (SoundCategory* category = GetSoundCategory(id)) category->Player().Plays().PauseSound(id, isPause);
}

void SoundManager::SetSoundVolume(Guid id, float volume) {
    if (SoundCategory* category = GetSoundCategory(id)) category->Player().SetSourceVolume(id, volume);
}

void SoundManager::FadeOutSoundByGuid(Guid id, float duration, const SoundPool::FadeFinished& callback) {
    if (SoundCategory* category = GetSoundCategory(id)) category->Player().Plays().FadeOutSound(id, duration, callback);
}

void SoundManager::SetCategoryVolume(MusicCategory category, float volume) {
    if (SoundCategory* found = GetSoundCategory(category)) found->Player().Plays().SetVolume(volume);
}

void SoundManager::MuteCategory(MusicCategory category, bool isMuted) {
    // Noted even when no such category was built. It reaches the preferences only through
    // SaveMutedCategoriesData.
    mutedCategories.Set(category, isMuted);
    if (SoundCategory* found = GetSoundCategory(category)) found->Mute(isMuted);
}

void SoundManager::SaveMutedCategoriesData() const {
    CustomPlayerPrefs::SetObjectValue(PrefsKeys::MutedCategories, mutedCategories);
    Engine::PreferenceStore::SaveSoon();
}

template <class Predicate>
SoundCategory* SoundManager::FindCategory(Predicate predicate) const {
    // Goes in the order of the authored containers, so a key that two of them hold belongs to the
    // earlier one.
    for (const auto& category : categories) {
        if (predicate(*category)) return category.get();
    }
    return nullptr;
}

SoundCategory* SoundManager::GetSoundCategory(MusicCategory category) const {
    return FindCategory([=](const SoundCategory& candidate) { return candidate.Category() == category; });
}

SoundCategory* SoundManager::GetSoundCategory(Guid id) const {
    return FindCategory([=](const SoundCategory& candidate) { return candidate.Exist(id); });
}

SoundCategory* SoundManager::GetSoundCategory(const std::string& key) const {
    // An empty key is turned away before the search and leaves no debug message, unlike an unknown
    // one.
    if (key.empty()) return nullptr;
    SoundCategory* found = FindCategory([&](const SoundCategory& candidate) { return candidate.Exist(key); });
    if (!found) Debug("Not found sound category. Key = " + key);
    return found;
}

void SoundManager::Debug(const std::string& message) {
    const SoundManager* manager = InstanceIfExist();
    // Without a manager, or with debugging off, the message is dropped.
    if (manager && manager->isDebugging) Modules::General::CustomDebug::Log(message);
}

}  // namespace Modules::Sound
