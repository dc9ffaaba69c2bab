#pragma once

#include <cstddef>
#include <cstdint>
#include <utility>
#include <vector>

namespace Engine {

// A seedable generator that gives the same numbers on every machine.
class Random {
public:
    explicit Random(uint64_t seed);
    // The game's own generator. Seeded by the clock unless a test seeds it.
    static Random& Shared();

    void Seed(uint64_t seed);
    uint64_t Next();
    // From min up to, but never, max; min when the range is empty.
    int Range(int min, int max);
    // Both ends included.
    float Range(float min, float max);
    // From 0 to 1, both ends included.
    float Value() { return Range(0.0f, 1.0f); }

    template <class T>
    void Shuffle(std::vector<T>& list) {
        for (auto i = list.size(); i > 1; --i) std::swap(list[i - 1], list[static_cast<std::size_t>(Range(0, int(i)))]);
    }

private:
    uint64_t state[4];
};

}  // namespace Engine
