#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <string>

namespace {

namespace fs = std::filesystem;

struct SourceFile {
    std::set<std::string> includes;
    std::set<std::string> declares;
    std::set<std::string> names;  // of the engine, as others write them: Engine::Name
};

std::string WordAt(const std::string& line, size_t start) {
    size_t end = start;
    while (end < line.size() && (std::isalnum(static_cast<unsigned char>(line[end])) || line[end] == '_')) ++end;
    return line.substr(start, end - start);
}

// Of a line that stands at the margin: the class, enumeration or function that it declares.
std::string DeclaredBy(const std::string& line) {
    for (const std::string start : {"class ", "struct ", "enum class ", "using "}) {
        if (line.starts_with(start)) return WordAt(line, start.size());
    }
    const size_t bracket = line.find('(');
    if (bracket == std::string::npos) return {};
    const size_t before = line.find_last_of(" *&", bracket);
    return before == std::string::npos ? std::string() : line.substr(before + 1, bracket - before - 1);
}

SourceFile Read(const fs::path& path) {
    SourceFile file;
    std::ifstream text(path);
    for (std::string line; std::getline(text, line);) {
        line.resize(std::min(line.size(), line.find("//")));
        if (line.starts_with("#include \"")) file.includes.insert(line.substr(10, line.rfind('"') - 10));
        if (!line.empty() && std::isalpha(static_cast<unsigned char>(line[0]))) file.declares.insert(DeclaredBy(line));
        for (size_t at = 0; (at = line.find("Engine::", at)) != std::string::npos;) {
            at += 8;
            file.names.insert(WordAt(line, at));
        }
    }
    return file;
}

using Files = std::map<std::string, SourceFile>;

void Collect(const Files& files, const std::string& name, std::set<std::string>& reached) {
    const auto file = files.find(name);
    if (file == files.end() || !reached.insert(name).second) return;
    for (const std::string& include : file->second.includes) Collect(files, include, reached);
}

std::set<std::string> DeclaredFor(const Files& files, const std::string& name) {
    std::set<std::string> reached, declared;
    Collect(files, name, reached);
    for (const std::string& file : reached)
        declared.insert(files.at(file).declares.begin(), files.at(file).declares.end());
    return declared;
}

}  // namespace

// The precompiled header hides an include that is missing. This finds those of the engine's own headers at once; the
// target "all_verify_interface_header_sets" compiles every header alone.
TEST(Headers, AreIncludedWhereTheyAreNeeded) {
    const fs::path source = fs::path(TRAZZLE_SOURCE) / "src";
    Files files;
    for (const auto& entry : fs::recursive_directory_iterator(source)) {
        if (entry.is_regular_file()) files[fs::relative(entry.path(), source).string()] = Read(entry.path());
    }
    const std::set<std::string> hidden = DeclaredFor(files, "engine/Precompiled.h");
    ASSERT_TRUE(hidden.contains("Event") && hidden.contains("Instantiate"));
    for (const auto& [name, file] : files) {
        const std::set<std::string> declared = DeclaredFor(files, name);
        for (const std::string& used : file.names) {
            EXPECT_TRUE(!hidden.contains(used) || declared.contains(used))
                << name << " names Engine::" << used << " without including its header";
        }
    }
}
