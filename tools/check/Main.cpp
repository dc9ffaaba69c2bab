#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/Application.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/Component.h"
#include "engine/storage/ContentCheck.h"

using namespace Engine;

namespace {

// Templates that others are made from. They may lack what the others add, and are checked as a part of these.
std::set<std::string> FindUnfinished(const std::vector<Assets::Entry>& all) {
    std::set<std::string> unfinished;
    for (const Assets::Entry& entry : all) {
        if (entry.kind != "template") continue;
        const auto source = nlohmann::json::parse(Assets::ReadFile(entry.file), nullptr, false);
        if (source.is_object() && source.contains("template") && source["template"].is_string())
            unfinished.insert(source["template"]);
    }
    return unfinished;
}

// Content could mean either.
void CheckClassNames() {
    std::set<std::string> names;
    for (const auto& entry : Classes<Component>::All()) {
        if (!names.insert(entry.name).second)
            Log::Error(Format("There are two components named \"{0}\": register yours under another name", entry.name));
    }
}

void CheckContent(const std::string& place) {
    // As assets are named, however it was written.
    const std::string folder = (std::filesystem::path(place) / "").lexically_normal().relative_path().parent_path();
    if (!std::filesystem::is_directory(Assets::Folder() + "/" + folder))
        Log::Error(Format("There is no folder {0} in {1}", folder, Assets::Folder()));
    std::vector<Assets::Entry> all = Assets::List(folder);
    std::erase_if(all, [&folder](const Assets::Entry& entry) {
        // Texts are read at the start. Each game has a check of its own, which knows its classes.
        return entry.kind == "texts" || (folder.empty() && entry.path.starts_with("games/"));
    });
    for (const Assets::Entry& entry : all) {
        if (!Assets::Find(entry.path)) Log::Error(entry.path + ": cannot be loaded");
    }
    const std::set<std::string> unfinished = FindUnfinished(all);
    for (const Assets::Entry& entry : all) {
        Asset* asset = Assets::Find(entry.path);
        if (asset && !unfinished.contains(entry.path)) ContentCheck::Run(*asset);
    }
}

}  // namespace

// content_check CONTENT [FOLDER]
// Loads everything in a built content folder, or in one folder of it, as strictly as the game does. Fails when there
// was an error; the log names the file and the field.
int main(int count, char** arguments) {
    if (count != 2 && count != 3) {
        std::fprintf(stderr, "usage: content_check CONTENT [FOLDER]\n");
        return 2;
    }
    // Of its own, since other checks may run at the same time.
    std::string folder = std::filesystem::temp_directory_path() / "trazzle-content-check-XXXXXX";
    if (!mkdtemp(folder.data())) {
        std::perror(folder.c_str());
        return 2;
    }
    Application::Options options;
    options.isUnseen = true;
    options.contentFolder = arguments[1];
    options.dataFolder = folder;
    const bool isThere = Application::Start(options);
    CheckClassNames();
    if (isThere) CheckContent(count > 2 ? arguments[2] : "");
    const int errors = Log::Count(LogType::Error) + Log::Count(LogType::Exception);
    Application::Stop();
    std::filesystem::remove_all(folder);
    return errors > 0 ? 1 : 0;
}
