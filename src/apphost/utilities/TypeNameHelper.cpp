#include "apphost/utilities/TypeNameHelper.h"

#include <cctype>

#include "core/ioc/ServiceType.h"

namespace Modules::Vantor {

std::string TypeNameHelper::GetTypeDisplayName(const std::type_info& type, bool fullName) {
    const std::string full = Foundation::Ioc::TypeDisplayName(type);
    if (fullName) return full;
    std::string name;
    size_t wordStart = 0;
    for (const char c : full) {
        if (c == '.') {
            name.resize(wordStart);  // it was a namespace
            continue;
        }
        name += c;
        if (!std::isalnum(static_cast<unsigned char>(c)) && c != '_') wordStart = name.size();
    }
    return name;
}

}  // namespace Modules::Vantor
