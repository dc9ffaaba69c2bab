#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Names of the 32 node layers, which physics and cameras select by, and of the sorting layers, drawn in their order.
class Layers {
public:
    // 0 and a log line for an unknown name.
    static int Find(std::string_view name);
    static const std::string& NameOf(int layer);
    static uint32_t Mask(std::initializer_list<std::string_view> names);
    static constexpr uint32_t Everything = 0xffffffffu;

    static int FindSorting(std::string_view name);
    static const std::string& SortingNameOf(int sortingLayer);

    // Replaces the names; the place in the list is the number.
    static void Define(std::vector<std::string> layers, std::vector<std::string> sortingLayers);
};

}  // namespace Engine
