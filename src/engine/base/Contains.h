#pragma once

#include <algorithm>
#include <functional>

namespace Engine {

// Whether the value is in the list, or what an element is projected to.
template <class List, class T, class Projection = std::identity>
bool Contains(const List& list, const T& value, Projection projection = {}) {
    return std::ranges::find(list, value, projection) != std::ranges::end(list);
}

}  // namespace Engine
