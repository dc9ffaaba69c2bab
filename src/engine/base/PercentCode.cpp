#include "engine/base/PercentCode.h"

#include <cstdio>

namespace Engine {

std::string PercentEncode(std::string_view text) {
    static constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_.~";
    std::string encoded;
    for (const char c : text) {
        char escape[4];
        std::snprintf(escape, sizeof escape, "%%%02X", static_cast<unsigned char>(c));
        encoded += plain.find(c) == std::string_view::npos ? std::string(escape) : std::string(1, c);
    }
    return encoded;
}

}  // namespace Engine
