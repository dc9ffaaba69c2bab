#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Enum.h"

namespace Engine {

// Names of the 32 node layers, which physics and cameras select by, and of the sorting layers, drawn in their order.
class Layers {
public:
    // 0 and a log line for an unknown name.
    static int Find(std::string_view name);
    static const std::string& NameOf(int layer);
    static uint32_t Mask(std::initializer_list<std::string_view> names);
    static constexpr uint32_t Everything = 0xffffffffu;

    // The one named "Default" is 0; those before it are negative.
    static int FindSorting(std::string_view name);
    static const std::string& SortingNameOf(int sortingLayer);

    // For fields that hold a mask, or a sorting layer.
    static const EnumTable& MaskNames();
    static const EnumTable& SortingNames();

    // Replaces the names, in order.
    static void Define(const std::vector<std::string>& layers, const std::vector<std::string>& sortingLayers);
};

}  // namespace Engine
