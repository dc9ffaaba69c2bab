/*
 * Turns sources into built content and keeps account of what belongs to it. Steps write files and
 * note assets through Build, and RunOnce can recall the results of earlier steps from a note in
 * the cache. Finish writes the manifest and the identifiers, then deletes the files in output and
 * cache whose names were not noted. So a file survives only if its name went through WriteFile or
 * Cached, now or in a recalled note.
 */
#include "Build.h"

#include <algorithm>
#include <atomic>
#include <exception>
#include <set>
#include <thread>

namespace Content {

// Notes the name whether or not the file exists yet, so that Finish keeps it. The caller has to
// look for the file and make it if need be.
fs::path Build::Cached(const Hash& hash, const std::string& extension) {
    cached.push_back(hash.Text() + extension);
    fs::create_directories(cache);
    return cache / cached.back();
}

// A recalled note replaces the lists of written files, cached files and assets, so this has to run
// before other steps add to them. Numbers are not part of the note, so steps that call AddNumber
// do not belong in here.
void Build::RunOnce(const Hash& ofSources, const std::function<void()>& steps) {
    const fs::path note = Cached(ofSources, ".made");
    const auto isThere = [this](const std::string& file) { return fs::exists(output / file); };
    if (fs::exists(note)) {
        const Json made = Json::parse(Read(note));
        written = made["written"];
        // This list holds the name of the note too, since Cached added it before the steps ran.
        cached = made["cached"];
        assets = made["assets"];
        // Only the presence of the output files is tested, not their content. If one is gone, all
        // is forgotten and the steps run again.
        if (std::ranges::all_of(written, isThere)) return;
        written = cached = {};
        assets.clear();
        // Clearing the list dropped the note's own name; without this, Finish would delete the
        // note and the next build would start over.
        Cached(ofSources, ".made");
    }
    steps();
    // Written last, so steps that throw leave no note of half a result.
    Write(note, Json{{"written", written}, {"cached", cached}, {"assets", assets}}.dump());
}

void Build::WriteFile(const std::string& file, std::string_view content) {
    Write(output / file, content);
    written.push_back(file);
}

void Build::AddAsset(const std::string& path, const std::string& kind, const std::string& file) {
    for (const Json& asset : assets) {
        if (asset["path"] == path)
            throw Failure(path + ": there are two assets of this path, a " + std::string(asset["kind"]) + " and a " +
                          kind);
    }
    assets.push_back({{"path", path}, {"kind", kind}, {"file", file}});
}

// Looks through the components first and the overrides of addresses starting with ":" after them.
// A later find replaces an earlier one: with an index of 7 in a component and 9 in such an
// override, the number is 9.
void Build::AddNumber(const std::string& path, const std::string& place, const Json& made) {
    const auto note = [&](const Json& component) {
        const auto index = component.is_object() ? component.find("index") : component.end();
        if (index != component.end() && index->is_number_integer()) numbers[path] = {index->get<int>(), place};
    };
    if (!made.is_object()) return;
    for (const Json& component : made.value("components", Json::array())) note(component);
    // The loop below only refers to this object through items(), so it needs a name to outlive the
    // loop.
    const Json overrides = made.value("overrides", Json::object());
    for (const auto& [address, fields] : overrides.items()) {
        if (address.starts_with(":")) note(fields);
    }
}

std::vector<std::string> Build::AssetsBelow(const std::string& folder) const {
    std::vector<std::string> paths;
    for (const Json& asset : assets) {
        // The slash keeps "objects" from matching "objectsOld/box".
        if (const std::string path = asset["path"]; path.starts_with(folder + "/")) paths.push_back(path);
    }
    std::sort(paths.begin(), paths.end());
    return paths;
}

// Takes its own copy of the names, because the binary search needs them sorted. Folders stay, even
// when they end up empty.
static void RemoveOthers(const fs::path& folder, std::vector<std::string> known) {
    std::sort(known.begin(), known.end());
    // Files are removed after the walk, since changing a folder while iterating over it gives no
    // certain result.
    std::vector<fs::path> stale;
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        const std::string file = fs::relative(entry.path(), folder).generic_string();
        if (entry.is_regular_file() && !std::binary_search(known.begin(), known.end(), file))
            stale.push_back(entry.path());
    }
    for (const fs::path& file : stale) fs::remove(file);
}

void Build::Finish() {
    std::sort(assets.begin(), assets.end(), [](const Json& a, const Json& b) { return a["path"] < b["path"]; });
    WriteFile("manifest.json", Json{{"assets", assets}}.dump());

    // Content names assets by their paths, so the path is the identifier, too.
    Json identifiers = Json::object();
    for (const Json& asset : assets) {
        const std::string path = asset["path"];
        identifiers[path] = "Resources/" + path + "." + std::string(asset["kind"]);
    }
    WriteFile("guids.json", identifiers.dump());

    // Comes after both calls of WriteFile above, which note the manifest and the identifiers;
    // earlier, it would remove them.
    RemoveOthers(output, written);
    RemoveOthers(cache, cached);
}

Json Parse(const Source& source) {
    // Of two fields with one name, one would win in silence.
    std::vector<std::set<std::string>> names;
    // Keeps one set of names for each object that is still open. So {"a": 1, "b": {"a": 2}}
    // passes, while {"a": 1, "a": 2} throws.
    const auto look = [&](int, Json::parse_event_t event, Json& parsed) {
        if (event == Json::parse_event_t::object_start) names.emplace_back();
        if (event == Json::parse_event_t::object_end) names.pop_back();
        if (event == Json::parse_event_t::key && !names.back().insert(parsed).second)
            throw Failure(source.path + ": a record has two fields named " + parsed.dump());
        return true;
    };
    try {
        return Json::parse(source.content, look, true, true);  // comments are welcome
    } catch (const Json::exception& error) {
        throw Failure(source.path + ": " + error.what());
    }
}

void AllAtOnce(size_t count, const std::function<void(size_t)>& work) {
    std::atomic<size_t> next = 0;
    std::vector<std::exception_ptr> failures(count);
    const auto run = [&] {
        // The atomic counter gives each index to one thread only, so each slot of failures has a
        // single writer and needs no lock.
        for (size_t i = next++; i < count; i = next++) {
            try {
                work(i);
            } catch (...) {
                // An exception that left the thread would end the program, so it is kept for the
                // caller.
                failures[i] = std::current_exception();
            }
        }
    };
    // The number of cores may be reported as 0, hence at least 1. Three pieces of work on eight
    // cores start three threads.
    std::vector<std::jthread> workers(std::min<size_t>(count, std::max(1u, std::thread::hardware_concurrency())));
    for (std::jthread& worker : workers) worker = std::jthread(run);
    // Destroying a jthread joins it, so all work has ended before the failures are read.
    workers.clear();
    // Goes by index, so of several failures the same one is thrown however the threads were timed.
    for (const std::exception_ptr& failure : failures) {
        if (failure) std::rethrow_exception(failure);
    }
}

namespace {

// A link to "folder/*" in a list stands for links to everything in the folder.
void SpreadLinks(Json& json, const Build& build) {
    if (!json.is_structured()) return;
    if (!json.is_array()) {
        for (auto& [name, value] : json.items()) SpreadLinks(value, build);
        return;
    }
    // The list is built anew because one link can become many elements, or none if the folder has
    // no assets.
    Json spread = Json::array();
    for (Json& element : json) {
        const auto link = element.is_object() ? element.find("assetGUID") : element.end();
        const std::string path = link != element.end() && link->is_string() ? link->get<std::string>() : std::string();
        if (path.ends_with("/*")) {
            for (const std::string& found : build.AssetsBelow(path.substr(0, path.size() - 2)))
                spread.push_back({{"assetGUID", found}});
        } else {
            SpreadLinks(element, build);
            spread.push_back(std::move(element));
        }
    }
    json = std::move(spread);
}

}  // namespace

// Everything authored as JSON goes along as it is, without blanks and comments; plain texts, too.
void BuildRecords(Build& build) {
    static const std::set<std::string> kindsOfOtherSteps{"", "sound", "instrument", "table", "font"};
    std::vector<std::pair<std::string, Json>> records;
    for (const Source& source : build.Sources()) {
        if (source.path.ends_with(".txt")) build.WriteFile(source.path, source.content);
        const bool isRecord = source.path.ends_with(".json") && !source.path.ends_with("/sprites.json");
        if (!isRecord || kindsOfOtherSteps.contains(source.Kind())) continue;
        const Json& record = records.emplace_back(source.path, Parse(source)).second;
        // A plain .json file has the kind "json"; it is written, but does not enter the manifest.
        if (source.Kind() != "json") build.AddAsset(source.AssetPath(), source.Kind(), source.path);
        if (source.Kind() == "template") build.AddNumber(source.AssetPath(), source.path, record);
    }
    // A second pass, since a record may link to assets or numbers of any other, and these are
    // complete only after the first.
    for (auto& [file, record] : records) {
        SpreadLinks(record, build);
        PutNumbers(record, file, build);
        build.WriteFile(file, record.dump());
    }
}

}  // namespace Content
