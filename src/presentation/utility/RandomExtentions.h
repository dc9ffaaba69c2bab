#pragma once

#include <limits>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/Random.h"

namespace Trazzle {

// Draws from a generator of their own, seeded anew in each run.
struct RandomExtentions {
    // What a weighted draw gives when there is nothing to draw from.
    static constexpr int Nothing = std::numeric_limits<int>::min();

    struct DropWeight {
        int value = 0;
        int weight = 0;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(value, weight); }
    };

    // Normally distributed around mu.
    static double RandomGauss();
    static double RandomGauss(double sigma) { return RandomGauss() * sigma; }
    static double RandomGauss(double mu, double sigma) { return RandomGauss(sigma) + mu; }

    // The running sums of the weights. Works for every record with a weight, and for pointers to such.
    template <class T>
    static std::vector<int> GetWeights(const std::vector<T>& entries) {
        std::vector<int> sums;
        int sum = 0;
        for (const T& entry : entries) sums.push_back(sum += static_cast<int>(WeightOf(entry)));
        return sums;
    }
    // An index. Earlier entries come up more often than their weights say, since each gets a draw of its own.
    static int RandomWeight(const std::vector<int>& runningSums);
    static int RandomWeight(const std::vector<DropWeight>& entries);
    // An entry; a default one, such as an empty pointer, when there is none.
    template <class T>
    static T RandomWeight(const std::vector<T>& entries) {
        const int index = RandomWeight(GetWeights(entries));
        return index < 0 ? T() : entries[static_cast<size_t>(index)];
    }

    static Engine::Random& Randomizer();

private:
    template <class T>
    static auto WeightOf(const T& entry) {
        if constexpr (requires { entry->weight; }) {
            return entry->weight;
        } else {
            return entry.weight;
        }
    }
};

}  // namespace Trazzle
