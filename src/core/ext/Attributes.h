#pragma once

#include <functional>
#include <string>
#include <vector>

// Marks on authored fields, for tools that show them. They carry data and change nothing in the game.
namespace Modules::General {

// A text field with a list of choices: fixed ones, or ones that are asked for on every read.
class EnumAttribute {
public:
    EnumAttribute() = default;
    explicit EnumAttribute(std::vector<std::string> list) : listForEnum(std::move(list)) {}
    explicit EnumAttribute(std::function<std::vector<std::string>()> listSourceMethod)
        : listSourceMethod(std::move(listSourceMethod)) {}

    // A source that has nothing to offer leaves the choices as they were.
    const std::vector<std::string>& ListForEnum() {
        std::vector<std::string> fresh = listSourceMethod ? listSourceMethod() : std::vector<std::string>();
        if (!fresh.empty()) listForEnum = std::move(fresh);
        return listForEnum;
    }

private:
    std::vector<std::string> listForEnum;
    std::function<std::vector<std::string>()> listSourceMethod;
};

struct PropertyValueAttribute {
    std::string PropertyName;
};
struct ButtonAttribute {};
struct VectorCompactAttribute {};
struct OverrideAttribute {};
struct SerializableDictionaryAttribute {};
// Which assets a link may name.
struct ResourceLinkAttribute {
    std::string resourceType = "Object";
};

}  // namespace Modules::General
