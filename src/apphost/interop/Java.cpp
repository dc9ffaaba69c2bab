#include "apphost/interop/Java.h"

#include "apphost/Errors.h"

namespace Modules::Vantor::InteropServices {

void JavaClass::CallStatic(const std::string& method) const {
    if (!side) throw NotSupported("There is no Java side to call " + name + "." + method + " on.");
    side->CallStatic(name, method);
}

std::string JavaClass::CallStaticString(const std::string& method) const {
    if (!side) throw NotSupported("There is no Java side to call " + name + "." + method + " on.");
    const JavaValue answer = side->CallStatic(name, method);
    const auto* text = std::get_if<std::string>(&answer);
    if (!text) throw InvalidCast(name + "." + method + " gave no text.");
    return *text;
}

}  // namespace Modules::Vantor::InteropServices
