#include "publisher/MyLog.h"

namespace Qe {

namespace {

// "void Qe::Shop::Refresh(int)" without its end and what stands before the name.
std::string_view NameIn(std::string_view signature) {
    static constexpr std::string_view unnamed = "(anonymous namespace)::";
    if (const size_t end = signature.find(unnamed); end != std::string_view::npos)
        signature.remove_prefix(end + unnamed.size());
    size_t start = 0, end = 0;
    int open = 0;  // brackets of templates, in which anything may stand
    for (; end < signature.size() && (open > 0 || signature[end] != '('); ++end) {
        open += (signature[end] == '<') - (signature[end] == '>');
        if (open == 0 && signature[end] == ' ') start = end + 1;
    }
    return signature.substr(start, end - start);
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
