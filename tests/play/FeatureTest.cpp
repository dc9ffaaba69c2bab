#include "game/Feature.h"

#include "PlayTest.h"
#include "game/ManagerInterfaces.h"
#include "game/Shortcuts.h"

using namespace Trazzle;

namespace {

struct IAnimal {
    virtual ~IAnimal() = default;
};
struct Tortoise : Engine::Tracked, IAnimal {};
struct Hare : Engine::Tracked, IAnimal, IInitializable {
    explicit Hare(const Tortoise& tortoise) : rival(tortoise) {}
    void Initialize() override { isReady = true; }
    const Tortoise& rival;
    bool isReady = false;
};
struct Fox : Engine::Tracked {};

const Feature<Hare> hare(1002, [](const FeatureServices& services) {
    return std::make_shared<Hare>(services.proposals.Get<Tortoise>());
});
const Feature<Tortoise> tortoise(1001, [](const FeatureServices&) { return std::make_shared<Tortoise>(); });

}  // namespace

TEST_F(PlayTest, AFeatureBecomesPartOfTheGameByOneLine) {
    ASSERT_TRUE(WaitForLaunch());
    Hare& found = Proposals().Get<Hare>();
    EXPECT_TRUE(found.isReady);
    EXPECT_EQ(&found.rival, &Proposals().Get<Tortoise>());
    EXPECT_EQ(Proposals().GetAll<IAnimal>(), (std::vector<IAnimal*>{&Proposals().Get<Tortoise>(), &found}));
    EXPECT_THROW(Proposals().Get<Fox>(), std::out_of_range);
}
