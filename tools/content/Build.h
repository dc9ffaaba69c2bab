#pragma once

#include <functional>
#include <map>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

#include "Files.h"

namespace Content {

using Json = nlohmann::ordered_json;

// What the build has made so far. Each step takes the sources of its kinds and adds assets.
class Build {
public:
    Build(fs::path output, std::vector<Source> sources)
        : output(std::move(output)), cache(this->output.string() + ".cache"), sources(std::move(sources)) {}

    const std::vector<Source>& Sources() const { return sources; }
    const fs::path& Output() const { return output; }
    // For results that are dear to make: a file named after the hash of all that went into it.
    fs::path Cached(const Hash& hash, const std::string& extension);

    // Runs the first steps, or recalls what they made of the same sources. Only for steps whose results lie in files.
    void RunOnce(const Hash& ofSources, const std::function<void()>& steps);

    // Writes a file of the built content.
    void WriteFile(const std::string& file, std::string_view content);
    // Notes an asset for the manifest; two assets of one path stop the build.
    void AddAsset(const std::string& path, const std::string& kind, const std::string& file);
    // The paths of all that was noted so far below a folder, in order.
    std::vector<std::string> AssetsBelow(const std::string& folder) const;

    // Notes the number that a template has when levels may place it: the "index" of a component of its root.
    void AddNumber(const std::string& path, const std::string& place, const Json& made);
    struct Number {
        int value;
        std::string place;  // for complaints
    };
    // By the path of the template.
    const std::map<std::string, Number>& Numbers() const { return numbers; }

    // Writes the manifest and the identifier map, and removes what no longer belongs.
    void Finish();

private:
    fs::path output;
    fs::path cache;  // beside it, since the game does not need it
    std::vector<Source> sources;
    std::vector<std::string> written;
    std::vector<std::string> cached;
    std::vector<Json> assets;
    std::map<std::string, Number> numbers;
};

// Parses and names the file in every complaint.
Json Parse(const Source& source);

// Does a piece of work for each number below the count, on all cores. Throws the first failure when all have ended.
void AllAtOnce(size_t count, const std::function<void(size_t)>& work);

// Puts the numbers of templates into a record, so that each stands in one place only. An element of a list such as
//     {"each": ["objects", "targets"], "Index": "$index", "Link": ["$path"]}
// stands for one element for every template there that has a number, and {"numberOf": "targets/boss"} for its number.
void PutNumbers(Json& record, const std::string& file, const Build& build);

// The steps.
void BuildPictures(Build& build);
void BuildSounds(Build& build);
void CheckTexts(const Build& build);
void BuildFonts(Build& build);
void BuildTables(Build& build);
void BuildRecords(Build& build);

}  // namespace Content
