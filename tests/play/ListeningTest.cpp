#include <sndfile.h>

#include <map>

#include "CampaignPlay.h"
#include "engine/audio/AudioSource.h"

using namespace Trazzle;

namespace {

// Ten minutes of somebody who loses now and then. Who names a folder in TRAZZLE_LISTEN gets them as "heard.ogg", and
// beside it what was played when, for "tools/sounds/table --heard".
class ListeningTest : public CampaignPlay {
protected:
    static constexpr double length = 600;  // seconds

    ListeningTest() : start(Engine::Clock::UnscaledTime()) {
        Qe::GameTest::isSkipPlaqueAd = true;  // they are silent
        if (const char* folder = std::getenv("TRAZZLE_LISTEN")) Record(folder);
        Engine::FrameLoop::At(Engine::Phase::Render).Add([this](float) { Listen(); });
    }
    ~ListeningTest() override {
        Engine::Audio::SetListener(nullptr);
        if (recording) sf_close(recording);
    }

    double Now() const { return Engine::Clock::UnscaledTime() - start; }
    void PlayOn(int level) {
        Play(2);  // he looks first
        const auto& careless = Attempts::All().carelessness;
        const auto mistake = std::ranges::find(careless, Context()->LevelId(), &Attempt::level);
        if (level % 3 == 0 && mistake != careless.end()) {
            for (const DrawnLine& stroke : mistake->Strokes()) Draw(stroke);
            ASSERT_TRUE(WaitFor(&IsResultOpen, 10));
            Play(2);
            ASSERT_TRUE(Press("Again"));
            Play(1);
        }
        WinStage();
        Play(1.5);
    }

    std::map<std::string, int> beginnings;  // of each noise, at each pitch
    int tunes = 0;

private:
    struct Heard {
        const Engine::AudioClip* clip = nullptr;
        float place = 0;
    };

    void Record(const std::string& folder) {
        SF_INFO info{.samplerate = 44100, .channels = 2, .format = SF_FORMAT_OGG | SF_FORMAT_VORBIS};
        recording = sf_open((folder + "/heard.ogg").c_str(), SFM_WRITE, &info);
        ASSERT_TRUE(recording) << folder;
        notes.open(folder + "/heard.txt");
        Engine::Audio::SetListener([this](std::span<const float> samples) {
            if (Now() < length) sf_write_float(recording, samples.data(), static_cast<sf_count_t>(samples.size()));
        });
    }
    void Listen() {
        for (const auto* source : Engine::Scene::FindAll<Engine::AudioSource>()) {
            Heard& last = heard[source];
            const Heard now{source->IsPlaying() ? source->Clip() : nullptr, source->Place()};
            const bool isNew = now.clip && (now.clip != last.clip || (!source->IsLooping() && now.place < last.place));
            if (last.clip && (isNew || !now.clip)) notes << "end " << Now() << ' ' << last.clip->Path() << '\n';
            if (isNew) Note(*source);
            last = now;
        }
    }
    void Note(const Engine::AudioSource& source) {
        const std::string& clip = source.Clip()->Path();
        notes << "begin " << Now() << ' ' << clip << ' ' << source.Pitch() << ' ' << source.Place() << '\n';
        const bool isNoise = source.Group() == Engine::AudioGroup::Ingame && !source.IsLooping();
        if (isNoise) ++beginnings[Engine::Format("{0} at {1:F3}", clip, source.Pitch())];
        tunes += source.Group() == Engine::AudioGroup::Music;
    }

    double start;
    SNDFILE* recording = nullptr;
    std::ofstream notes;
    std::map<const Engine::AudioSource*, Heard> heard;
};

TEST_F(ListeningTest, TenMinutesAreNeitherRestlessNorMonotonous) {
    for (int level = 0; Now() < length; ++level) {
        ASSERT_NO_FATAL_FAILURE(PlayOn(level));
        ASSERT_TRUE(WaitFor(&GoOn, 60)) << "nothing leads on";
    }
    EXPECT_LE(tunes, 100);
    for (const auto& [sound, times] : beginnings) EXPECT_LE(times, 60) << sound;
}

}  // namespace
