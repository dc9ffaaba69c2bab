#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <variant>

// What the host needs of a phone's Java side. Where there is none, as on a desktop, nobody connects one, and whoever
// asks for it anyway gets an error.
namespace Modules::Vantor::InteropServices {

using JavaValue = std::variant<std::monostate, bool, int32_t, std::string>;

class IJavaSide {
public:
    virtual ~IJavaSide() = default;
    virtual JavaValue CallStatic(const std::string& className, const std::string& method) = 0;
};

// A Java class by its full name.
class JavaClass {
public:
    explicit JavaClass(std::string name) : name(std::move(name)) {}
    const std::string& Name() const { return name; }
    void CallStatic(const std::string& method) const;
    std::string CallStaticString(const std::string& method) const;

    static bool IsThere() { return side != nullptr; }
    static void Connect(std::shared_ptr<IJavaSide> javaSide) { side = std::move(javaSide); }

private:
    static inline std::shared_ptr<IJavaSide> side;

    std::string name;
};

// Stands for a Java object of the named interface; the Java side calls its methods by their names.
class JavaProxy {
public:
    explicit JavaProxy(std::string interfaceName) : interfaceName(std::move(interfaceName)) {}
    virtual ~JavaProxy() = default;
    const std::string& InterfaceName() const { return interfaceName; }
    virtual void Invoke(const std::string& method, const JavaValue& argument) = 0;

private:
    std::string interfaceName;
};

}  // namespace Modules::Vantor::InteropServices
