#include "publisher/MyLog.h"

namespace Qe {

namespace {

// "void Qe::Shop::Refresh(int)" without its end and what stands before the name.
std::string_view NameIn(std::string_view signature) {
    static constexpr std::string_view unnamed = "(anonymous namespace)::";
    if (const size_t end = signature.find(unnamed); end != std::string_view::npos)
        signature.remove_prefix(end + unnamed.size());
    signature = signature.substr(0, signature.find('('));
    const size_t blank = signature.rfind(' ');
    return blank == std::string_view::npos ? signature : signature.substr(blank + 1);
}

}  // namespace

std::tuple<std::string, std::string, int> MyLog::GetCodeFileNameAndLineNum(std::source_location place) {
    const std::string_view name = NameIn(place.function_name());
    const int line = static_cast<int>(place.line());
    const size_t method = name.rfind("::");
    if (method == std::string_view::npos) return {"", std::string(name), line};
    const std::string_view owner = name.substr(0, method);
    const size_t space = owner.rfind("::");
    return {std::string(space == std::string_view::npos ? owner : owner.substr(space + 2)),
            std::string(name.substr(method + 2)), line};
}

std::string MyLog::GetLogHead(const std::source_location& place) {
    const auto [owner, method, line] = GetCodeFileNameAndLineNum(place);
    return Engine::Format("{0}.{1}:{2}", owner, method, line);
}

}  // namespace Qe
