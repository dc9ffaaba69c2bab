#include "apphost/Errors.h"

#include "engine/base/Log.h"

namespace Modules::Vantor {

std::string DescribeError(const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const Foundation::AggregateError& several) {
        std::string text = several.what();
        for (const std::exception_ptr& one : several.errors) text += "\n" + DescribeError(one);
        return text;
    } catch (const std::exception& one) {
        return one.what();
    } catch (...) {
        return "An unknown error";
    }
}

void LogException(const std::exception_ptr& error) {
    Engine::Log::Write(Engine::LogType::Exception, DescribeError(error));
}

}  // namespace Modules::Vantor
