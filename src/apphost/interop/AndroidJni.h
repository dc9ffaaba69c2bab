#pragma once

#include <optional>

#include "apphost/Errors.h"
#include "apphost/interop/Java.h"
#include "apphost/serialization/Serializers.h"
#include "engine/base/Action.h"

// Callbacks for the Java side: it reports through an interface with one method, "onComplete".
namespace Modules::Vantor::InteropServices::AndroidJni {

namespace Interfaces {
inline constexpr char Boolean[] = "org.vantor.foundation.callbacks.KilnBooleanCallback";
inline constexpr char Int32[] = "org.vantor.foundation.callbacks.KilnInt32Callback";
inline constexpr char String[] = "org.vantor.foundation.callbacks.KilnStringCallback";
inline constexpr char Json[] = "org.vantor.foundation.callbacks.KilnJsonCallback";
inline constexpr char Void[] = "org.vantor.foundation.callbacks.KilnVoidCallback";
}  // namespace Interfaces

// With the value that is reported, if any.
template <const char* DefaultInterface, class... Value>
class CallbackWrapperBase : public JavaProxy {
public:
    explicit CallbackWrapperBase(std::string interfaceName = DefaultInterface) : JavaProxy(std::move(interfaceName)) {}
    virtual void onComplete(Value... value) = 0;

    void Invoke(const std::string& method, const JavaValue& argument) override {
        if (method != "onComplete") throw NotSupported(InterfaceName() + " has no method " + method + ".");
        onComplete(std::get<Value>(argument)...);
    }
};
using BooleanCallbackWrapperBase = CallbackWrapperBase<Interfaces::Boolean, bool>;
using Int32CallbackWrapperBase = CallbackWrapperBase<Interfaces::Int32, int32_t>;
using StringCallbackWrapperBase = CallbackWrapperBase<Interfaces::String, std::string>;
using VoidCallbackWrapperBase = CallbackWrapperBase<Interfaces::Void>;

template <const char* DefaultInterface, class... Value>
class CallbackWrapper final : public CallbackWrapperBase<DefaultInterface, Value...> {
public:
    explicit CallbackWrapper(Engine::Action<Value...> callback) : callback(std::move(callback)) {}
    CallbackWrapper(std::string interfaceName, Engine::Action<Value...> callback)
        : CallbackWrapperBase<DefaultInterface, Value...>(std::move(interfaceName)), callback(std::move(callback)) {}
    void onComplete(Value... value) override { callback(value...); }

private:
    Engine::Action<Value...> callback;
};
using BooleanCallbackWrapper = CallbackWrapper<Interfaces::Boolean, bool>;
using Int32CallbackWrapper = CallbackWrapper<Interfaces::Int32, int32_t>;
using StringCallbackWrapper = CallbackWrapper<Interfaces::String, std::string>;
using VoidCallbackWrapper = CallbackWrapper<Interfaces::Void>;

// The text is JSON for a T, or for none.
template <class T>
class JsonCallbackWrapper final : public StringCallbackWrapperBase {
public:
    explicit JsonCallbackWrapper(Engine::Action<std::optional<T>> callback)
        : StringCallbackWrapperBase(Interfaces::Json), callback(std::move(callback)) {}
    void onComplete(std::string json) override {
        if (callback) callback(Serialization::Deserialize<T>(Serialization::JsonkitJsonSerializer(), json));
    }

private:
    Engine::Action<std::optional<T>> callback;
};

}  // namespace Modules::Vantor::InteropServices::AndroidJni
