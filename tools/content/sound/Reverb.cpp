/*
 * Adds reverberation to a sound with eight delay lines that feed each other. AddReverb sends each
 * pair of samples through Walls::Next, which replaces it with the echo, and adds that to the
 * result. The lines keep their contents between calls, so the samples must come in order.
 */
#include "Reverb.h"

#include <array>
#include <cmath>

namespace Content {

namespace {

constexpr size_t wallCount = 8;

// Sound that runs between walls of different distances: each gives back to all others, a little duller each time.
class Walls {
public:
    explicit Walls(double seconds) {
        // In samples. All are primes, so the echoes of different lines seldom fall together.
        constexpr std::array<size_t, wallCount> distances = {1031, 1327, 1523, 1871, 2053, 2311, 2539, 2803};
        for (size_t i = 0; i < wallCount; ++i) {
            lines[i].resize(distances[i]);
            // Each trip loses as much as its length demands, so that every line has fallen by 60
            // dB after the given seconds.
            keeps[i] = static_cast<float>(std::pow(10.0, -3 * double(distances[i]) / (seconds * sampleRate)));
        }
    }

    // Turns what goes into the room into what comes back.
    void Next(float& left, float& right) {
        std::array<float, wallCount> heard;
        float sum = 0;
        for (size_t i = 0; i < wallCount; ++i) {
            dulled[i] += (lines[i][places[i]] - dulled[i]) * 0.6f;
            heard[i] = dulled[i] * keeps[i];
            sum += heard[i];
        }
        for (size_t i = 0; i < wallCount; ++i) {
            // This mixing keeps the energy: a lone 1 goes back as 0.75 to its own line and -0.25
            // to the seven others, whose squares add up to 1. Only keeps and the dulling let the
            // sound fade.
            lines[i][places[i]] = heard[i] - sum * 2 / wallCount + (i % 2 ? right : left);
            places[i] = (places[i] + 1) % lines[i].size();
        }
        left = heard[0] - heard[2] + heard[4] - heard[6];
        right = heard[1] - heard[3] + heard[5] - heard[7];
    }

private:
    std::array<std::vector<float>, wallCount> lines;
    std::array<size_t, wallCount> places{};
    std::array<float, wallCount> keeps{};
    std::array<float, wallCount> dulled{};
};

}  // namespace

void AddReverb(const Sound& source, const Room& room, bool isLoop, Sound& result) {
    Walls walls(room.seconds);
    const size_t length = source.left.size();
    // A loop runs twice: the first pass only fills the walls, so the second begins with the
    // ringing of the end.
    for (int pass = isLoop ? 0 : 1; pass < 2; ++pass) {
        for (size_t i = 0; i < length; ++i) {
            float left = source.left[i];
            float right = source.right[i];
            walls.Next(left, right);
            if (pass == 0) continue;
            result.left[i] += left * room.volume;
            result.right[i] += right * room.volume;
        }
    }
}

}  // namespace Content
