#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "game/IProposalService.h"

namespace Trazzle {

namespace ServiceUtil::Interfaces {
class IAbTestService;
}
class ICommonStatisticsService;
class ILevelEnvironment;
class IMusicService;
class IPlayerStatisticService;
class IRateUsService;
class IShopService;
class ITimeValidator;

// What a controller may want when it is made. The services are still being built then, so nobody can be asked.
struct FeatureServices {
    IMusicService& music;
    ICommonStatisticsService& statistics;
    ServiceUtil::Interfaces::IAbTestService& abTests;
    ILevelEnvironment& levelEnvironment;
    IRateUsService& rateUs;
    IShopService& shops;
    IPlayerStatisticService& player;
    ITimeValidator& timeValidator;
    const IProposalService& proposals;  // holds those that have been made before
};

struct FeatureEntry {
    int place;
    std::function<FeatureObject(const FeatureServices&)> make;

    static std::vector<FeatureEntry>& All() {
        static std::vector<FeatureEntry> entries;
        return entries;
    }
};

// The one line by which a feature becomes part of the game, beside its controller:
//     static const Feature<RateUsProposal> rating(50, [](const FeatureServices& services) {
//         return std::make_shared<RateUsProposal>(services.statistics, services.rateUs);
//     });
// From then on everybody finds it by its class, Proposals().Get<RateUsProposal>(), or by what it can do,
// Proposals().GetAll<ICurrencyEvent>(). Features are made and initialized, and hear of a level's end, in the order of
// their places. Where there are several of one class, each has a name as well.
template <class T>
struct Feature {
    template <class Make>
    Feature(int place, Make make, std::string name = {}) {
        FeatureEntry::All().push_back({place, [make, name](const FeatureServices& services) {
                                           const std::shared_ptr<T> object = make(services);
                                           const auto* tracked = Engine::AsTracked(object.get());
                                           return FeatureObject{&FeatureObject::Class<T>, name, object,
                                                                const_cast<Engine::Tracked*>(tracked)};
                                       }});
    }
};

}  // namespace Trazzle
