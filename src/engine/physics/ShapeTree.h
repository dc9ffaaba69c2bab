#pragma once

#include <box2d/b2_dynamic_tree.h>

namespace Engine {

struct PhysicalShape;

// Finds shapes by their place, in units.
class ShapeTree : public b2DynamicTree {
public:
    template <class Call>
    void ForEach(const b2AABB& area, const Call& call) const {
        const struct Search {
            const ShapeTree& tree;
            const Call& call;
            bool QueryCallback(int proxy) const {
                call(*static_cast<PhysicalShape*>(tree.GetUserData(proxy)));
                return true;
            }
        } search{*this, call};
        Query(&search, area);
    }
};

}  // namespace Engine
