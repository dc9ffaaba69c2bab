/*
 * Plays short generated sound files through audio sources and checks how long they last, how loud
 * they are and how they stop. The fixture writes a tone and a longer tune to disk and registers
 * them as assets, along with a clip whose file does not exist. Tests then advance simulated frames
 * and look at IsPlaying and the overall level. Half a second is expected to take 30 frames, so
 * durations are read off by counting frames.
 */
#include <sndfile.h>

#include "EngineTest.h"
#include "engine/audio/AudioSource.h"

using namespace Engine;

namespace {

class AudioTest : public EngineTest {
protected:
    // The base class is set up first, as the files go into its folder. The preparation is handed
    // on to it, so a derived fixture can change settings ahead of the assets.
    explicit AudioTest(Preparation prepare = nullptr) : EngineTest(prepare) {
        Assets::Add("tone", std::make_unique<AudioClip>(WriteTone("tone.wav", 0.5)));
        Assets::Add("tune", std::make_unique<AudioClip>(WriteTone("tune.wav", 12)));
        Assets::Add("broken", std::make_unique<AudioClip>(folder + "/there is none.ogg"));
    }

    std::string WriteTone(const std::string& name, double seconds) {
        SF_INFO info{.samplerate = 44100, .channels = 1, .format = SF_FORMAT_WAV | SF_FORMAT_PCM_16};
        SNDFILE* file = sf_open((folder + "/" + name).c_str(), SFM_WRITE, &info);
        std::vector<float> samples(static_cast<size_t>(seconds * 44100));
        // A sine with a peak of 0.5, the value the level checks are based on. Neighbouring samples
        // differ by at most 0.5 * 0.06 = 0.03, which keeps the tone smooth.
        for (size_t i = 0; i < samples.size(); ++i) samples[i] = 0.5f * std::sin(0.06f * static_cast<float>(i));
        sf_writef_float(file, samples.data(), static_cast<sf_count_t>(samples.size()));
        sf_close(file);
        return folder + "/" + name;
    }
    static AudioSource& Source(const std::string& clip) {
        auto& source = Node::Create().Add<AudioSource>();
        source.SetClip(Assets::Load<AudioClip>(clip));
        return source;
    }
    // Counted in frames, from its start to the frame that first sees it ended.
    static int FramesUntilEnd(const AudioSource& source) {
        int frames = 0;
        // The limit turns a sound that does not end into a failed comparison instead of a test
        // that hangs.
        for (; source.IsPlaying() && frames < 1000; ++frames) Frames(1);
        return frames;
    }
};

class UnheardTest : public AudioTest {
protected:
    // Runs the same sounds with hearing switched off: the level stays at zero, but they must take
    // their usual time.
    UnheardTest() : AudioTest([](const std::string&) { Audio::SetHeard(false); }) {}
};

}  // namespace

TEST_F(UnheardTest, SoundsLastAsLongAsEver) {
    for (const auto& [clip, frames] : {std::pair("tone", 30), {"tune", 720}}) {
        AudioSource& source = Source(clip);
        source.Play();
        EXPECT_NEAR(FramesUntilEnd(source), frames, 1) << clip;
        EXPECT_EQ(Audio::Level(), 0);
    }
}

TEST_F(AudioTest, SoundsEndOnTimeWithoutADevice) {
    AudioSource& source = Source("tone");
    source.Play();
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_NEAR(FramesUntilEnd(source), 30, 1);

    source.SetPitch(2);
    source.PlayOneShot(0.5f);
    // Double pitch plays the half second in a quarter, 15 frames.
    EXPECT_NEAR(FramesUntilEnd(source), 15, 1);

    // Sounds do not follow the time scale: with game time standing still they end after the same
    // 15 frames.
    Clock::SetTimeScale(0);
    source.Play();
    EXPECT_NEAR(FramesUntilEnd(source), 15, 1);

    source.Play();
    Frames(1, 3);
    EXPECT_FALSE(source.IsPlaying()) << "one frame that took 3 seconds";
}

TEST_F(AudioTest, MutedSoundsGoOnInSilence) {
    AudioSource& source = Source("tone");
    source.SetGroup(AudioGroup::Music);
    source.Play();
    Frames(5);
    EXPECT_NEAR(Audio::Level(), 0.5f, 0.01f);

    // Another group than the source's, so the level must hardly change.
    Audio::SetMuted(AudioGroup::Ingame, true);
    Frames(5);
    EXPECT_GT(Audio::Level(), 0.4f);
    Audio::SetMuted(AudioGroup::Music, true);
    Frames(5);
    EXPECT_EQ(Audio::Level(), 0);
    Audio::SetMuted(AudioGroup::Music, false);
    Audio::SetVolume(AudioGroup::Music, 0.5f);
    source.SetVolume(0.5f);
    Frames(5);
    // The volumes of tone, group and source multiply: 0.5 * 0.5 * 0.5 = 0.125.
    EXPECT_NEAR(Audio::Level(), 0.125f, 0.01f);
    source.SetMuted(true);
    // Four times five frames have passed, partly muted, and 10 of the 30 remain. Silence does not
    // hold up the sound.
    EXPECT_NEAR(FramesUntilEnd(source), 10, 1);
}

TEST_F(AudioTest, LoopsGoOnUntilTheyAreStopped) {
    AudioSource& source = Source("tone");
    source.SetLooping(true);
    source.Play();
    Play(5);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_GT(Audio::Level(), 0.4f);
    source.SetEnabled(false);
    EXPECT_FALSE(source.IsPlaying());
    // Disabling ends the sound for good; enabling the source again does not take it up.
    source.SetEnabled(true);
    EXPECT_FALSE(source.IsPlaying());

    // The source is still set to loop, but a one-shot plays through once.
    source.PlayOneShot();
    EXPECT_NEAR(FramesUntilEnd(source), 30, 1);
}

TEST_F(AudioTest, OneThatIsStoppedFallsSilentWithoutAClickAlsoWhenFramesAreLate) {
    float last = 0, steepest = 0;
    Audio::SetListener([&](std::span<const float> samples) {
        // Samples of the channels alternate, so a step of two follows a single channel. A click
        // would show as a jump between neighbours far above the tone's own steepest step.
        for (size_t i = 0; i < samples.size(); i += 2) {
            steepest = std::max(steepest, std::abs(samples[i] - last));
            last = samples[i];
        }
    });
    AudioSource& source = Source("tune");
    source.Play();
    Play(0.5);
    const float ofTheTone = steepest;
    source.Stop();
    Frames(6, 0);  // they come one right after the other
    Play(0.2);
    // The listener writes to local variables and has to be gone before they are.
    Audio::SetListener(nullptr);
    EXPECT_GT(ofTheTone, 0);
    EXPECT_LT(steepest, 1.5f * ofTheTone);
    EXPECT_EQ(last, 0);
}

TEST_F(AudioTest, PausesHoldSoundsWhereTheyAre) {
    AudioSource& source = Source("tone");
    source.Play();
    Frames(10);
    source.Pause();
    Play(2);
    // A source paused by itself counts as not playing, unlike one held by the pause of everything
    // further down.
    EXPECT_FALSE(source.IsPlaying());
    source.UnPause();
    EXPECT_TRUE(source.IsPlaying());
    Frames(10);

    Audio::SetPaused(true);
    AudioSource& late = Source("tone");
    late.Play();
    Play(2);
    EXPECT_TRUE(source.IsPlaying()) << "a pause of everything is not the end";
    EXPECT_TRUE(late.IsPlaying());
    EXPECT_EQ(Audio::Level(), 0);
    Audio::SetPaused(false);
    EXPECT_NEAR(FramesUntilEnd(source), 10, 1);
    // The late tone has already run for the 10 frames in which the first one ended, so 20 of its
    // 30 are left.
    EXPECT_NEAR(FramesUntilEnd(late), 20, 1);
}

TEST_F(AudioTest, ThereAreSoManyVoicesAndNoMore) {
    for (int i = 0; i < Audio::MostVoices; ++i) {
        AudioSource& source = Source("tone");
        source.Play();
        ASSERT_TRUE(source.IsPlaying()) << i;
    }
    AudioSource& late = Source("tone");
    late.Play();
    // With all voices taken, Play is refused and not queued; it takes a new call once the others
    // have ended.
    EXPECT_FALSE(late.IsPlaying());
    Frames(5);
    EXPECT_LE(Audio::Level(), 1) << "so many sounds at once must not be harsh";
    Play(1);
    late.Play();
    EXPECT_TRUE(late.IsPlaying());
    // Goes while its sound is playing, and the time after it shows that the mixing copes with
    // that.
    late.Owner().DestroyNow();
    Play(1);
}

TEST_F(AudioTest, NothingWaitsForAClipThatCannotBeHeard) {
    AudioSource& source = Source("broken");
    source.Play();
    source.Play();
    EXPECT_FALSE(source.IsPlaying());
    // Two attempts to play leave one error, so a sound triggered again and again does not flood
    // the log.
    EXPECT_EQ(Log::Count(LogType::Error), 1);
    source.SetClip(nullptr);
    source.Play();
    EXPECT_FALSE(source.IsPlaying());
    source.Stop();
}

TEST_F(AudioTest, AClipMayGoWhileItIsHeard) {
    AudioSource& source = Source("tune");
    source.Play();
    Play(1);
    // Closes the assets while the tune, 12 seconds long, is playing. The sound must keep what it
    // needs and stay audible.
    Assets::Close();
    Play(1);
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_GT(Audio::Level(), 0.4f);
}
