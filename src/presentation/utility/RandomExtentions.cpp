/*
 * Draws normally distributed numbers and weighted choices, all from one shared generator that is
 * seeded from a new Guid on first use.
 */
#include "presentation/utility/RandomExtentions.h"

#include <cmath>
#include <optional>
#include <utility>

#include "engine/base/Guid.h"
#include "engine/base/Math.h"

namespace Trazzle {

Engine::Random& RandomExtentions::Randomizer() {
    static Engine::Random randomizer(std::hash<Engine::Guid>()(Engine::Guid::New()));
    return randomizer;
}

double RandomExtentions::RandomGauss() {
    static std::optional<double> nextGauss;  // two come at a time
    if (nextGauss) return *std::exchange(nextGauss, std::nullopt);
    // The shift and the factor give a number from 0 up to, but not, 1. Taken from 1 it stays above
    // 0, so the logarithm below is finite.
    const double u1 = 1 - static_cast<double>(Randomizer().Next() >> 11) * 0x1p-53;  // never 0
    const double u2 = static_cast<double>(Randomizer().Next() >> 11) * 0x1p-53;
    const double r = std::sqrt(-2 * std::log(u1));
    const double theta = 2 * M_PI * u2;
    nextGauss = r * std::sin(theta);
    return r * std::cos(theta);
}

int RandomExtentions::RandomWeight(const std::vector<int>& runningSums) {
    const int total = runningSums.empty() ? 0 : runningSums.back();
    for (size_t i = 0; i < runningSums.size(); ++i) {
        if (Randomizer().Range(0, total + 1) <= runningSums[i]) return static_cast<int>(i);
    }
    return Nothing;
}

int RandomExtentions::RandomWeight(const std::vector<DropWeight>& entries) {
    const int index = RandomWeight(GetWeights(entries));
    // Gives the entry's value, not its index. Nothing is the smallest int, so the test for a
    // negative index catches it before the list is read.
    return index < 0 ? Nothing : entries[static_cast<size_t>(index)].value;
}

}  // namespace Trazzle
