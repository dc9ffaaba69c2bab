#include <set>

#include "Build.h"

namespace Content {

namespace {

// Puts the values of a row into the places of the template that name them: "$clip". What the row leaves out is left out
// of the template, too, and so is a record of which nothing is left.
class Filler {
public:
    explicit Filler(const Json& row) : row(row) {}

    // False when nothing belongs there.
    bool Fill(const Json& place, Json& filled) {
        if (place.is_string() && place.get_ref<const std::string&>().starts_with("$"))
            return Take(place.get<std::string>().substr(1), filled);
        if (!place.is_structured()) {
            filled = place;
            return true;
        }
        filled = place.is_array() ? Json::array() : Json::object();
        for (const auto& [name, part] : place.items()) {
            Json value;
            if (!Fill(part, value)) continue;
            if (place.is_array()) {
                filled.push_back(std::move(value));
            } else {
                filled[name] = std::move(value);
            }
        }
        return !filled.empty() || place.empty();
    }
    // The first value that no place asked for; empty when there is none.
    std::string FindUnused() const {
        for (const auto& [name, value] : row.items()) {
            if (!used.contains(name)) return name;
        }
        return {};
    }

private:
    bool Take(const std::string& name, Json& filled) {
        used.insert(name);
        const auto value = row.find(name);
        if (value == row.end()) return false;
        filled = *value;
        return true;
    }

    const Json& row;
    std::set<std::string> used;
};

const Json& Part(const Json& table, const char* name, const Source& source) {
    const auto part = table.is_object() ? table.find(name) : table.end();
    if (part == table.end() || !part->is_object()) throw Failure(source.path + ": the table has no \"" + name + "\"");
    return *part;
}

Json Fill(const Json& frame, const Json& row, const std::string& place) {
    Filler filler(row);
    Json made;
    filler.Fill(frame, made);
    if (const std::string unused = filler.FindUnused(); !unused.empty())
        throw Failure(place + ": the template has no place for \"" + unused + "\"");
    return made;
}

// The frame once for each template of a number in these folders.
std::vector<Json> Repeat(const Json& frame, const std::string& file, const Build& build) {
    std::vector<Json> made;
    std::map<int, std::string> owners;
    Json element = frame;
    element.erase("each");
    for (const Json& folder : frame["each"]) {
        for (const std::string& path : build.AssetsBelow(folder.get<std::string>())) {
            const auto number = build.Numbers().find(path);
            if (number == build.Numbers().end()) continue;
            const auto& [index, where] = number->second;
            if (const auto [owner, isNew] = owners.emplace(index, path); !isNew)
                throw Failure(where + ": index: " + owner->second + " has the number " + std::to_string(index) +
                              " already");
            made.push_back(Fill(element, {{"path", path}, {"index", index}}, file));
        }
    }
    if (made.empty()) throw Failure(file + ": each: no template there has a number");
    return made;
}

// What a table has in common with the groups of its rows.
struct Group {
    Json values = Json::object();
    const Json& rows;
};

std::vector<Group> GroupsOf(const Json& table, const Source& source) {
    if (!table.contains("groups")) return {{Json::object(), Part(table, "rows", source)}};
    std::vector<Group> groups;
    for (const auto& [name, group] : Part(table, "groups", source).items())
        groups.push_back({group.value("values", Json::object()), Part(group, "rows", source)});
    return groups;
}

void AddRow(Build& build, const Source& source, const std::string& kind, const std::string& name, const Json& made) {
    const std::string path = source.Folder() + "/" + name;
    const std::string file = path + "." + kind + ".json";
    build.WriteFile(file, made.dump());
    build.AddAsset(path, kind, file);
    if (kind == "template") build.AddNumber(path, source.path + ": " + name, made);
}

}  // namespace

void PutNumbers(Json& record, const std::string& file, const Build& build) {
    if (!record.is_structured()) return;
    if (const auto named = record.is_object() ? record.find("numberOf") : record.end();
        named != record.end() && named->is_string()) {
        const std::string path = *named;
        const auto number = build.Numbers().find(path);
        if (number == build.Numbers().end()) throw Failure(file + ": numberOf: no template " + path + " has a number");
        record = number->second.value;
        return;
    }
    if (!record.is_array()) {
        for (auto& [name, value] : record.items()) PutNumbers(value, file, build);
        return;
    }
    Json filled = Json::array();
    for (Json& element : record) {
        if (element.is_object() && element.contains("each")) {
            for (Json& made : Repeat(element, file, build)) filled.push_back(std::move(made));
        } else {
            PutNumbers(element, file, build);
            filled.push_back(std::move(element));
        }
    }
    record = std::move(filled);
}

// Many small templates that differ in a few values: {"template": {...}, "rows": {"name": {...}}}.
// Each row becomes a template of that name beside the table, or an asset of the "kind" that the table names. Rows that
// have values in common stand in a group: "groups": {"metal": {"values": {...}, "rows": {...}}}.
void BuildTables(Build& build) {
    for (const Source& source : build.Sources()) {
        if (source.Kind() != "table") continue;
        const Json table = Parse(source);
        const Json& frame = Part(table, "template", source);
        const std::string kind = table.value("kind", "template");
        for (const auto& [values, rows] : GroupsOf(table, source)) {
            for (const auto& [name, own] : rows.items()) {
                Json row = values;
                row.update(own);
                AddRow(build, source, kind, name, Fill(frame, row, source.path + ": " + name));
            }
        }
    }
}

}  // namespace Content
