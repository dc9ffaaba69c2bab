#include <gmock/gmock.h>

#include "EngineTest.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundGroupKeys.h"
#include "presentation/sounds/SoundManager.h"

using namespace Engine;
using namespace Trazzle;

namespace {

#define KEY(name, value) value,
const std::vector<std::string> effectKeys{TRAZZLE_UI_SOUNDS(KEY) TRAZZLE_INGAME_SOUNDS(KEY)};
const std::vector<std::string> musicKeys{TRAZZLE_MUSIC_SOUNDS(KEY)};
#undef KEY

class SoundsTest : public EngineTest {
protected:
    SoundsTest() { Restart(); }

    void Restart() {
        if (root) root->DestroyNow();
        root = &Instantiate(Assets::Load<Template>("templates/sound_manager")->Root());
        sounds = root->Get<SoundManager>();
        Frames(1);
    }
    // The loudest moment within so many seconds.
    static float Listen(double seconds) {
        float loudest = 0;
        for (int i = 0; i < seconds * 60; ++i) {
            Frames(1);
            loudest = std::max(loudest, Audio::Level());
        }
        return loudest;
    }

    Ref<Node> root;
    SoundManager* sounds = nullptr;
};

}  // namespace

TEST_F(SoundsTest, EveryKeyIsHeard) {
    std::vector<std::string> silent;
    const auto listen = [&](const std::string& key, bool isLooping) {
        const Guid id = sounds->PlaySound(key, 1, isLooping);
        if (Listen(0.6) < 0.01f) silent.push_back(key);
        sounds->StopSound(id);
        Frames(3);
    };
    for (const std::string& key : effectKeys) listen(key, false);
    for (const std::string& key : musicKeys) listen(key, true);
    EXPECT_THAT(silent, testing::IsEmpty());
}

TEST_F(SoundsTest, ASoundWaitsForItsDelay) {
    EXPECT_FALSE(sounds->PlayOneShot(AudioKeys::Ingame::HIT_1).IsEmpty());
    Frames(1, 0.02);
    EXPECT_TRUE(sounds->PlayOneShot(AudioKeys::Ingame::HIT_1).IsEmpty());
    EXPECT_FALSE(sounds->PlayOneShot(AudioKeys::Ingame::HIT_2).IsEmpty());
    Frames(1, 0.03);
    EXPECT_FALSE(sounds->PlayOneShot(AudioKeys::Ingame::HIT_1).IsEmpty());
    EXPECT_TRUE(sounds->PlaySound("").IsEmpty());
    EXPECT_TRUE(sounds->PlaySound("nobody_knows").IsEmpty());
}

TEST_F(SoundsTest, AnEndedPlayStopsNobodyElse) {
    const Guid first = sounds->PlayOneShot(AudioKeys::Ui::BUTTON_ON);
    Play(2);
    EXPECT_FALSE(sounds->IsActive(first));
    const Guid second = sounds->PlaySound(AudioKeys::Ui::CHESTOPEN);
    sounds->StopSound(first);
    sounds->SetSoundVolume(first, 0);
    sounds->PauseSound(first, true);
    EXPECT_TRUE(sounds->IsActive(second));
    EXPECT_GT(Listen(0.3), 0.01f);
    sounds->StopSound(second);
    EXPECT_FALSE(sounds->IsActive(second));
}

TEST_F(SoundsTest, TwentyFiveAtOnceAndNoMore) {
    auto& player = sounds->GetSoundCategory(MusicCategory::Ingame)->Player();
    const auto* config = Assets::Load<Modules::Sound::SoundConfig>("templates/sounds/ingame/BossDeath");
    for (size_t i = 0; i < Modules::Sound::SoundPool::SOURCES_LIMIT; ++i)
        EXPECT_FALSE(player.PlayOneShot(*config, 1, false).IsEmpty()) << i;
    EXPECT_TRUE(player.PlayOneShot(*config, 1, false).IsEmpty());
    Play(4);
    EXPECT_FALSE(player.PlayOneShot(*config, 1, false).IsEmpty());
}

TEST_F(SoundsTest, OneMusicAtATime) {
    const Guid menu = sounds->PlaySound(AudioKeys::Music::MUSIC_MENU, 1, true);
    const Guid fanfare = sounds->PlayOneShot(AudioKeys::Music::WIN_01);
    const Guid level = sounds->PlaySound(AudioKeys::Music::MUSICLOOP01, 1, true);
    EXPECT_FALSE(sounds->IsActive(menu));
    EXPECT_TRUE(sounds->IsActive(fanfare));
    Play(60);
    EXPECT_TRUE(sounds->IsActive(level)) << "it loops";
    EXPECT_FALSE(sounds->IsActive(fanfare));
}

TEST_F(SoundsTest, FadingEndsInSilenceAndStoppingTellsAtOnce) {
    std::vector<Guid> faded;
    const auto note = [&](Guid id) { faded.push_back(id); };
    const Guid music = sounds->PlaySound(AudioKeys::Music::MUSIC_MENU, 1, true);
    Play(1);
    Clock::SetTimeScale(0);
    sounds->FadeOutSoundByGuid(music, 0.5f, note);
    Play(0.6);
    EXPECT_THAT(faded, testing::ElementsAre(music));
    EXPECT_TRUE(sounds->IsActive(music));
    EXPECT_LT(Listen(0.5), 0.001f);

    sounds->FadeOutSoundByGuid(music, 5, note);
    sounds->StopSound(music);
    EXPECT_THAT(faded, testing::ElementsAre(music, music));
}

TEST_F(SoundsTest, MusicThatIsAskedForDuringItsFadeIsHeard) {
    const Guid music = sounds->PlaySound(AudioKeys::Music::MUSIC_MENU, 1, true);
    Play(1);
    sounds->FadeOutSoundByGuid(music, 2, [this](Guid id) { sounds->StopSound(id); });
    Play(1);
    const Guid again = sounds->PlaySound(AudioKeys::Music::MUSIC_MENU, 1, true);
    Play(1);
    EXPECT_TRUE(sounds->IsActive(again));
    EXPECT_GT(Listen(2), 0.01f);
}

TEST_F(SoundsTest, NoisesVaryAndTunesDont) {
    const auto pitchesOf = [&](const char* key) {
        std::set<float> pitches;
        for (int i = 0; i < 20; ++i, Play(0.1)) {
            sounds->PlayOneShot(key);
            for (const AudioSource* source : Scene::FindAll<AudioSource>()) {
                if (source->IsPlaying()) pitches.insert(source->Pitch());
            }
        }
        Play(2);
        return pitches;
    };
    const std::set<float> noise = pitchesOf(AudioKeys::Ingame::HERO_HUP);
    EXPECT_EQ(noise.size(), 20u);
    EXPECT_GE(*noise.begin(), 0.95f);
    EXPECT_LE(*noise.rbegin(), 1.05f);
    EXPECT_EQ(pitchesOf(AudioKeys::Ingame::COIN_03).size(), 1u);
}

TEST_F(SoundsTest, TunesTakeOverInTime) {
    const auto playing = [] {
        const auto all = Scene::FindAll<AudioSource>();
        const auto found = std::ranges::find_if(all, &AudioSource::IsPlaying);
        return found == all.end() ? nullptr : *found;
    };
    sounds->PlaySound(AudioKeys::Music::MUSIC_MENU, 1, true);
    Frames(1);
    EXPECT_NEAR(playing()->Place(), 0, 0.1);
    Play(5.3);
    const Guid rest = sounds->PlaySound(AudioKeys::Music::MUSIC_LOOP_POPUP_WAITING, 1, true);
    Play(32);
    EXPECT_NEAR(playing()->Place(), 5.3, 0.1) << "after one round";
    sounds->StopSound(rest);
    sounds->PlaySound(AudioKeys::Music::MUSIC_MENU, 1, true);
    Frames(1);
    EXPECT_NEAR(playing()->Place(), 37.3, 0.1);

    Audio::SetPaused(true);
    Play(0.7);
    Audio::SetPaused(false);
    sounds->PlaySound(AudioKeys::Music::MUSIC_LOOP_POPUP_WAITING, 1, true);
    Frames(1);
    EXPECT_NEAR(playing()->Place(), 5.3, 0.1) << "nobody has played during the pause";
    const Guid menu = sounds->PlaySound(AudioKeys::Music::MUSIC_MENU, 1, true);

    const AudioSource* source = playing();
    Play(0.1);
    const Guid again = sounds->PlaySound(AudioKeys::Music::MUSIC_MENU, 1, true);
    EXPECT_EQ(playing(), source) << "it goes on without a break";
    EXPECT_FALSE(sounds->IsActive(menu));
    EXPECT_TRUE(sounds->IsActive(again));

    sounds->StopSound(again);
    Play(3);
    sounds->PlaySound(AudioKeys::Music::MUSIC_MENU, 1, true);
    Frames(1);
    EXPECT_NEAR(playing()->Place(), 0, 0.1) << "after a rest it begins anew";
}

TEST_F(SoundsTest, MusicMakesRoomForATune) {
    sounds->PlayOneShot(AudioKeys::Music::WIN_01);
    Play(0.5);
    EXPECT_NEAR(Audio::Volume(AudioGroup::Music), 0.3f, 0.01f);
    Play(3);
    EXPECT_EQ(Audio::Volume(AudioGroup::Music), 1);
}

TEST_F(SoundsTest, APauseIsNotSilent) {
    Clock::SetTimeScale(0);
    for (int press = 0; press < 3; ++press, Play(0.1))
        EXPECT_FALSE(sounds->PlaySound(AudioKeys::Ui::BUTTON_ON).IsEmpty()) << press;
}

TEST_F(SoundsTest, MutedSoundsGoOnAndTheChoiceSurvivesARestart) {
    const Guid music = sounds->PlaySound(AudioKeys::Music::MUSIC_MENU, 1, true);
    Play(1);
    sounds->MuteCategory(MusicCategory::Music, true);
    Frames(3);
    EXPECT_LT(Listen(0.5), 0.001f);
    EXPECT_TRUE(sounds->IsActive(music));
    sounds->MuteCategory(MusicCategory::Music, false);
    EXPECT_GT(Listen(0.5), 0.01f);

    sounds->MuteCategory(MusicCategory::Ui, true);
    sounds->SaveMutedCategoriesData();
    Restart();
    Play(1);  // until the music has faded
    EXPECT_TRUE(sounds->IsMutedCategory(MusicCategory::Ui));
    EXPECT_FALSE(sounds->IsMutedCategory(MusicCategory::Music));
    sounds->PlaySound(AudioKeys::Ui::CHESTOPEN);
    EXPECT_LT(Listen(0.3), 0.001f);
}

TEST_F(SoundsTest, GroupsNeverGiveTheSameTwice) {
    std::set<std::string> drawn;
    std::string last;
    for (int i = 0; i < 300; ++i) {
        const std::string key = SoundGroupKeys::RandomRicochetKey();
        EXPECT_NE(key, last);
        last = key;
        drawn.insert(key);
    }
    EXPECT_THAT(drawn, testing::ElementsAre("ricochet_01", "ricochet_02", "ricochet_03", "ricochet_04", "ricochet_05",
                                            "ricochet_06"));
    EXPECT_EQ(SoundGroupKeys::RandomBossLevelMusicKey(), SoundGroupKeys::RandomBossLevelMusicKey());
    EXPECT_EQ(SoundGroupKeys::GetBossLaughterKey(4), "BossLaughter_02");
    std::string none;
    EXPECT_EQ(SoundGroupKeys::RandomKey({}, none), "");
}
