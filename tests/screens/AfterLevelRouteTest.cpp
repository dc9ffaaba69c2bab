#include <gtest/gtest.h>

#include "game/EventInterfaces.h"
#include "screens/level/AfterLevelRoute.h"

using namespace Trazzle;
using enum IAfterLevelStop::Call;

TEST(AfterLevelRouteTest, LeadsToEveryFeatureThatCallsAndElsewhereOnlyWithoutOne) {
    struct Stop final : IAfterLevelStop {
        explicit Stop(Call call) : call(call) {}
        Call FindCall() override { return call; }
        void Show(const Engine::Action<>&) override {}
        Call call;
    };
    const struct {
        std::vector<IAfterLevelStop::Call> calls;
        std::vector<int> stops;
    } cases[] = {{{}, {}},
                 {{None, None}, {}},
                 {{None, Always}, {1}},
                 {{Always, None, Always}, {0, 2}},
                 {{IfNobodyElseDoes, None}, {0}},
                 {{IfNobodyElseDoes, IfNobodyElseDoes}, {0}},
                 {{IfNobodyElseDoes, Always}, {1}}};
    for (const auto& [calls, expected] : cases) {
        std::vector<Stop> all(calls.begin(), calls.end());
        std::vector<IAfterLevelStop*> features;
        for (Stop& stop : all) features.push_back(&stop);
        std::vector<int> found;
        for (IAfterLevelStop* stop : AfterLevelRoute::FindStops(features))
            found.push_back(static_cast<int>(std::ranges::find(features, stop) - features.begin()));
        EXPECT_EQ(found, expected);
    }
}
