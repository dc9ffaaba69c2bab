#include "engine/base/Random.h"

#include <bit>
#include <chrono>
#include <random>

#include "engine/base/Guid.h"

namespace Engine {

Random::Random(uint64_t seed) { Seed(seed); }

Random& Random::Shared() {
    static Random shared(static_cast<uint64_t>(std::chrono::system_clock::now().time_since_epoch().count()));
    return shared;
}

// The state is filled by a counter-based mix, so that small seeds differ from the first number on.
void Random::Seed(uint64_t seed) {
    for (uint64_t& word : state) {
        seed += 0x9e3779b97f4a7c15ull;
        uint64_t mixed = (seed ^ (seed >> 30)) * 0xbf58476d1ce4e5b9ull;
        mixed = (mixed ^ (mixed >> 27)) * 0x94d049bb133111ebull;
        word = mixed ^ (mixed >> 31);
    }
}

uint64_t Random::Next() {
    const uint64_t result = std::rotl(state[1] * 5, 7) * 9;
    const uint64_t shifted = state[1] << 17;
    state[2] ^= state[0];
    state[3] ^= state[1];
    state[1] ^= state[2];
    state[0] ^= state[3];
    state[2] ^= shifted;
    state[3] = std::rotl(state[3], 45);
    return result;
}

int Random::Range(int min, int max) {
    if (max <= min) return min;
    const auto span = static_cast<uint64_t>(static_cast<int64_t>(max) - min);
    const uint64_t fair = UINT64_MAX - UINT64_MAX % span;
    uint64_t draw = Next();
    while (draw >= fair) draw = Next();
    return static_cast<int>(min + static_cast<int64_t>(draw % span));
}

float Random::Range(float min, float max) {
    const float share = static_cast<float>(Next() >> 40) / static_cast<float>((1 << 24) - 1);
    return min + (max - min) * share;
}

// Identifiers must differ between runs even when the game's generator is seeded.
Guid Guid::New() {
    thread_local std::random_device device;
    const auto word = [] { return static_cast<uint64_t>(device()) << 32 | device(); };
    return {(word() & ~0xf000ull) | 0x4000ull, (word() & ~(3ull << 62)) | 2ull << 62};
}

std::string Guid::Text() const {
    static constexpr char digits[] = "0123456789abcdef";
    std::string text;
    for (int nibble = 0; nibble < 32; ++nibble) {
        if (nibble == 8 || nibble == 12 || nibble == 16 || nibble == 20) text += '-';
        const uint64_t half = nibble < 16 ? high : low;
        text += digits[half >> (60 - nibble % 16 * 4) & 15];
    }
    return text;
}

Guid Guid::Parse(std::string_view text) {
    Guid guid;
    int nibble = 0;
    for (char c : text) {
        if (c == '-') continue;
        const int digit = c >= '0' && c <= '9' ? c - '0' : c >= 'a' && c <= 'f' ? c - 'a' + 10 : c >= 'A' && c <= 'F' ? c - 'A' + 10 : -1;
        if (digit < 0 || nibble == 32) return {};
        uint64_t& half = nibble++ < 16 ? guid.high : guid.low;
        half = half << 4 | static_cast<uint64_t>(digit);
    }
    return nibble == 32 ? guid : Guid();
}

}  // namespace Engine
