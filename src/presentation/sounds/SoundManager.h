#pragma once

#include "core/init/SingletonSceneActor.h"
#include "presentation/sounds/SoundCategory.h"

namespace Modules::Sound {

struct PrefsKeys {
    static constexpr const char* MutedCategories = "muted_categories";
};

// All sounds of the game by their keys (see AudioKeys). Each play gets an id, by which it can be stopped, paused, faded
// or made louder; the empty id means that nothing was played, and the id of an ended play does nothing.
//
//     SoundManager::Instance()->PlayOneShot(AudioKeys::Ingame::EXPLODE_1);
class SoundManager final : public Modules::General::SingletonSceneActor<SoundManager> {
public:
    using Guid = Engine::Guid;
    using Muted = Engine::OrderedMap<MusicCategory, bool>;

    struct CategoryData {
        MusicCategory category = MusicCategory::None;
        Engine::Ref<SoundConfigsContainer> itemsContainer;
        Engine::AudioGroup categoryMixerGroup = Engine::AudioGroup::Ingame;

        void Fields(Engine::FieldVisitor& visit);
    };

    // A sound does not play again before its own short delay is over. A new music ends the one before.
    Guid PlaySound(const std::string& key, float volume = 1, bool isLooping = false);
    Guid PlayOneShot(const std::string& key, float volume = 1);
    void StopSound(Guid id);
    void PauseSound(Guid id, bool isPause);
    void SetSoundVolume(Guid id, float volume);
    // To silence, in real time. It goes on silently until it ends or is stopped.
    void FadeOutSoundByGuid(Guid id, float duration, const SoundPool::FadeFinished& callback = nullptr);
    bool IsActive(Guid id) const { return GetSoundCategory(id) != nullptr; }
    // Music is quiet for so many seconds, under something that is more important.
    void HushMusic(float seconds);

    // Of what plays now.
    void SetCategoryVolume(MusicCategory category, float volume);
    // Muted sounds go on in silence. Saved only when asked for, and when the manager is disabled.
    void MuteCategory(MusicCategory category, bool isMuted);
    bool IsMutedCategory(MusicCategory category) const { return mutedCategories.GetOr(category, false); }
    const Muted& MutedCategories() const { return mutedCategories; }
    void SaveMutedCategoriesData() const;
    // Notes for whoever asks; no sound is touched.
    void PauseCategory(MusicCategory category) { pausedCategories.Set(category, true); }
    void UnpauseCategory(MusicCategory category) { pausedCategories.Set(category, false); }
    bool IsPausedCategory(MusicCategory category) const { return pausedCategories.GetOr(category, false); }
    // Holds every sound of the program where it is.
    static void MuteAll(bool isMute) { Engine::Audio::SetPaused(isMute); }

    // Nothing when there is none. A key that several know belongs to the first one.
    SoundCategory* GetSoundCategory(MusicCategory category) const;
    SoundCategory* GetSoundCategory(Guid id) const;
    SoundCategory* GetSoundCategory(const std::string& key) const;

    // Written only while the sounds are being debugged.
    static void Debug(const std::string& message);

    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override;
    // In real time: a paused game is heard, too.
    void OnUpdate() override;
    void OnDisabled() override { SaveMutedCategoriesData(); }

private:
    template <class Predicate>
    SoundCategory* FindCategory(Predicate predicate) const;

    std::vector<CategoryData> containers;
    bool isDebugging = false;

    AudioCache audioCache;
    AudioLimiter audioLimiter;
    double hushEnd = 0;
    std::vector<std::unique_ptr<SoundCategory>> categories;
    Muted mutedCategories;
    Muted pausedCategories;
};

}  // namespace Modules::Sound

namespace Trazzle {
using Modules::Sound::MusicCategory;
using Modules::Sound::SoundManager;
}  // namespace Trazzle
