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

}  // namespace

// Many small templates that differ in a few values: {"template": {...}, "rows": {"name": {...}}}.
// Each row becomes a template of that name beside the table, or an asset of the "kind" that the table names.
void BuildTables(Build& build) {
    for (const Source& source : build.Sources()) {
        if (source.Kind() != "table") continue;
        const Json table = Parse(source);
        const Json& frame = Part(table, "template", source);
        const std::string kind = table.value("kind", "template");
        for (const auto& [name, row] : Part(table, "rows", source).items()) {
            Filler filler(row);
            Json made;
            filler.Fill(frame, made);
            if (const std::string unused = filler.FindUnused(); !unused.empty())
                throw Failure(source.path + ": " + name + ": the template has no place for \"" + unused + "\"");
            const std::string path = source.Folder() + "/" + name;
            const std::string file = path + "." + kind + ".json";
            build.WriteFile(file, made.dump());
            build.AddAsset(path, kind, file);
        }
    }
}

}  // namespace Content
