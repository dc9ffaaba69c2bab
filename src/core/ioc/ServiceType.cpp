/*
 * Keeps one ServiceType for each C++ type it is asked to keep, and makes readable names for
 * messages. Of and OfObject meet in one table keyed by type_index, so a class has the same address
 * whether it is first met as a template argument or through an object. The table's lock guards its
 * lookups and changes.
 */
#include "core/ioc/ServiceType.h"

#include <cxxabi.h>

#include <cstdlib>
#include <mutex>
#include <string_view>
#include <typeindex>
#include <unordered_map>

namespace Foundation::Ioc {

namespace {

void Replace(std::string& text, std::string_view from, std::string_view to) {
    // Goes on behind the inserted text, so a replacement is not searched again.
    for (size_t at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size()))
        text.replace(at, from.size(), to);
}

// Containers name their allocators, which nobody chose.
void DropAllocators(std::string& text) {
    static constexpr std::string_view allocator = ", std::allocator<";
    for (size_t at = text.find(allocator); at != std::string::npos; at = text.find(allocator, at)) {
        size_t end = at + allocator.size();
        // Counts brackets up to the one that closes the allocator. In "std::vector<int,
        // std::allocator<int> >" it stops after "int>"; the space goes as well, which leaves
        // "std::vector<int>".
        for (int open = 1; open > 0 && end < text.size(); ++end)
            open += text[end] == '<' ? 1 : text[end] == '>' ? -1 : 0;
        if (text.substr(end, 2) == " >") ++end;
        text.erase(at, end - at);
    }
}

// Every type has its place for good: its address is its identity.
struct KnownTypes {
    std::mutex lock;
    std::unordered_map<std::type_index, ServiceType> types;
};
KnownTypes& Known() {
    static KnownTypes known;
    return known;
}

}  // namespace

const ServiceType& ServiceType::Keep(ServiceType type) {
    KnownTypes& known = Known();
    std::lock_guard hold(known.lock);
    // Assigns in place: an entry that OfObject made earlier gains its constructors and keeps its
    // address. References into an unordered_map survive its growth.
    return known.types[*type.info] = std::move(type);
}

const ServiceType& ServiceType::OfObject(const Engine::Tracked& object) {
    KnownTypes& known = Known();
    std::lock_guard hold(known.lock);
    ServiceType& type = known.types[typeid(object)];
    if (!type.info) type.info = &typeid(object);
    return type;
}

std::string TypeDisplayName(const std::type_info& type) {
    int status = 0;
    std::unique_ptr<char, void (*)(void*)> readable(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status),
                                                    std::free);
    std::string name = status == 0 ? readable.get() : type.name();
    // Must precede DropAllocators, which would cut the allocator out of this pattern and leave it
    // unmatched.
    Replace(name, "std::__cxx11::basic_string<char, std::char_traits<char>, std::allocator<char> >", "string");
    DropAllocators(name);
    // Must precede "signed char", which is also the tail of "unsigned char" and would turn it into
    // "unsbyte".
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

// The result is not put in the table, so its address matches no binding and the engine answers it
// by its element. The abstraction must outlive it.
ServiceType ServiceType::SequenceOf(const ServiceType& abstraction) {
    ServiceType type;
    type.info = &typeid(Answer);
    type.element = &abstraction;
    return type;
}

// The order is that of the Takes list, and invoke expects its arguments in the same order.
std::vector<const ServiceType*> ServiceType::Constructor::Parameters() const {
    std::vector<const ServiceType*> parameters;
    for (const auto type : parameterTypes) parameters.push_back(&type());
    return parameters;
}

std::string ServiceType::DisplayName() const { return TypeDisplayName(*info); }

}  // namespace Foundation::Ioc
