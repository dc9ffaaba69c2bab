#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <stdexcept>

#include "apphost/serialization/Serializers.h"
#include "engine/base/Action.h"
#include "engine/base/Log.h"

// Callbacks for native libraries: they get a pointer and a plain function to call with it.
namespace Modules::Vantor::InteropServices::PInvoke {

// A transient one serves one report and goes.
enum class CallbackWrapperOptions { None = 0, Transient = 1, Default = 1 };

// Lives as long as native code may call it, though nobody else holds it. Reports may come on any thread, and are passed
// on there.
class CallbackWrapper : public std::enable_shared_from_this<CallbackWrapper> {
public:
    explicit CallbackWrapper(CallbackWrapperOptions options) : Options(options) {}
    virtual ~CallbackWrapper() = default;

    const CallbackWrapperOptions Options;
    bool IsTransient() const {
        return (static_cast<int>(Options) & static_cast<int>(CallbackWrapperOptions::Transient)) != 0;
    }
    // Reports are ignored from now on.
    virtual void Dispose();

protected:
    // The same one until it is freed, and never used again afterwards.
    intptr_t ToIntPtr();
    // Frees a transient one, and one that is no T. Nothing for a pointer that is free.
    template <class T>
    static std::shared_ptr<T> FromIntPtr(intptr_t ptr) {
        const auto isKept = [](CallbackWrapper& target) { return !target.IsTransient() && dynamic_cast<T*>(&target); };
        return std::dynamic_pointer_cast<T>(Take(ptr, isKept));
    }

private:
    static std::shared_ptr<CallbackWrapper> Take(intptr_t ptr, bool (*isKept)(CallbackWrapper&));

    intptr_t handle = 0;
};

template <class... Value>
class CallbackWrapperBase;

// What native code gets.
template <class... Value>
struct Callback {
    using Function = void (*)(intptr_t ptr, Value... value);

    Callback(intptr_t ptr, Function callback) : ptr(ptr), callback(callback) {}
    Callback(const std::shared_ptr<CallbackWrapperBase<Value...>>& wrapper) : Callback(Of(wrapper)) {}
    template <class T>
    requires std::is_base_of_v<CallbackWrapperBase<Value...>, T> Callback(const std::shared_ptr<T>& wrapper)
        : Callback(std::shared_ptr<CallbackWrapperBase<Value...>>(wrapper)) {}
    static Callback ForStaticMethod(Function staticMethod) { return {0, staticMethod}; }

    intptr_t ptr;
    Function callback;

private:
    static Callback Of(const std::shared_ptr<CallbackWrapperBase<Value...>>& wrapper) {
        if (!wrapper) throw std::invalid_argument("wrapper");
        return wrapper->GetCallback();
    }
};
// Texts are in UTF-8.
using BooleanCallback = Callback<bool>;
using Int32Callback = Callback<int32_t>;
using StringCallback = Callback<const char*>;
using VoidCallback = Callback<>;

template <class... Value>
class CallbackWrapperBase : public CallbackWrapper {
public:
    using CallbackWrapper::CallbackWrapper;
    virtual void OnInvoke(Value... value) = 0;
    Callback<Value...> GetCallback() { return {ToIntPtr(), &Invoke}; }

    // Called by native code, which knows nothing of our errors.
    static void Invoke(intptr_t ptr, Value... value) {
        Engine::Guarded("native callback", [&] {
            if (const auto wrapper = FromIntPtr<CallbackWrapperBase>(ptr)) wrapper->OnInvoke(value...);
        });
    }
};
using BooleanCallbackWrapperBase = CallbackWrapperBase<bool>;
using Int32CallbackWrapperBase = CallbackWrapperBase<int32_t>;
using StringCallbackWrapperBase = CallbackWrapperBase<const char*>;
using VoidCallbackWrapperBase = CallbackWrapperBase<>;

template <class... Value>
class ActionCallbackWrapper final : public CallbackWrapperBase<Value...> {
public:
    explicit ActionCallbackWrapper(Engine::Action<Value...> callback,
                                   CallbackWrapperOptions options = CallbackWrapperOptions::Transient)
        : CallbackWrapperBase<Value...>(options), callback(std::move(callback)) {}
    void OnInvoke(Value... value) override { callback(value...); }

private:
    Engine::Action<Value...> callback;
};
using BooleanCallbackWrapper = ActionCallbackWrapper<bool>;
using Int32CallbackWrapper = ActionCallbackWrapper<int32_t>;
using StringCallbackWrapper = ActionCallbackWrapper<const char*>;
using VoidCallbackWrapper = ActionCallbackWrapper<>;

// The text is JSON for a T, or for none.
template <class T>
class JsonCallbackWrapper final : public StringCallbackWrapperBase {
public:
    explicit JsonCallbackWrapper(Engine::Action<std::optional<T>> callback,
                                 CallbackWrapperOptions options = CallbackWrapperOptions::Transient)
        : StringCallbackWrapperBase(options), callback(std::move(callback)) {}
    void OnInvoke(const char* json) override {
        const std::string_view text = json ? json : "null";
        if (callback) callback(Serialization::Deserialize<T>(Serialization::JsonkitJsonSerializer(), text));
    }

private:
    Engine::Action<std::optional<T>> callback;
};

}  // namespace Modules::Vantor::InteropServices::PInvoke
