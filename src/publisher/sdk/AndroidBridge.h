#pragma once

#include <memory>
#include <string>
#include <variant>
#include <vector>

#include "engine/base/OrderedMap.h"

namespace Vq {

using Attributes = Engine::OrderedMap<std::string, std::string>;
using Argument = std::variant<int, int64_t, std::string, Attributes>;
using Result = std::variant<std::monostate, bool, int, std::string>;

// The publisher's SDK as it is seen from here: methods by name. What takes a while is answered later, through a message
// to the manager concerned.
class IActivity {
public:
    virtual ~IActivity() = default;
    virtual Result Call(const std::string& method, const std::vector<Argument>& arguments) = 0;
};

class AndroidBridge {
public:
    // The desktop's stand-in, unless another one was set.
    static IActivity& CurActivity();
    static void SetActivity(std::unique_ptr<IActivity> activity);

    static void CallFun(const std::string& name, const std::vector<Argument>& args = {}) {
        CurActivity().Call(name, args);
    }
    // A default value when the SDK answers something else.
    template <class R>
    static R CallFun(const std::string& name, const std::vector<Argument>& args = {}) {
        const Result result = CurActivity().Call(name, args);
        const R* value = std::get_if<R>(&result);
        return value ? *value : R();
    }
};

}  // namespace Vq
