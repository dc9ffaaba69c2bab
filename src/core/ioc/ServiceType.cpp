#include "core/ioc/ServiceType.h"

#include <cxxabi.h>

#include <cstdlib>
#include <string_view>

namespace Foundation::Ioc {

namespace {

void Replace(std::string& text, std::string_view from, std::string_view to) {
    for (size_t at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size()))
        text.replace(at, from.size(), to);
}

}  // namespace

std::string TypeDisplayName(const std::type_info& type) {
    int status = 0;
    std::unique_ptr<char, void (*)(void*)> readable(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status),
                                                    std::free);
    std::string name = status == 0 ? readable.get() : type.name();
    Replace(name, "std::__cxx11::basic_string<char, std::char_traits<char>, std::allocator<char> >", "string");
    Replace(name, "unsigned char", "byte");
    Replace(name, "signed char", "sbyte");
    Replace(name, "unsigned short", "ushort");
    Replace(name, "unsigned int", "uint");
    Replace(name, "unsigned long", "ulong");
    Replace(name, "(anonymous namespace)::", "");
    Replace(name, "::", ".");
    Replace(name, "> >", ">>");
    return name;
}

std::vector<const ServiceType*> ServiceType::Constructor::Parameters() const {
    std::vector<const ServiceType*> parameters;
    for (const auto type : parameterTypes) parameters.push_back(&type());
    return parameters;
}

std::string ServiceType::DisplayName() const { return TypeDisplayName(*info); }

}  // namespace Foundation::Ioc
