/*
 * Searches the registered features in order for one whose class address and name both match; the
 * earliest wins, and a miss throws.
 */
#include "game/IProposalService.h"

#include <stdexcept>

namespace Trazzle {

void* IProposalService::Find(const void* type, std::string_view name) const {
    for (const FeatureObject& feature : Features()) {
        if (feature.type == type && feature.name == name) return feature.object.get();
    }
    throw std::out_of_range("Nobody has registered such a feature " + std::string(name));
}

}  // namespace Trazzle
