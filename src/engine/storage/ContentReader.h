#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "engine/base/Fields.h"
#include "engine/scene/Asset.h"

namespace Engine {

// Reads authored JSON into records, strictly: an unknown field, a wrong type, a dead reference, an unknown class or
// name of a member is reported with its file and field, and reading goes on.
//
// A small record may stand as a list of its fields in order, a colour as "#rrggbb" or "#rrggbbaa", an enumeration by
// the name of its member (several in a list: flags), a reference as the path of its asset, and a record of a class
// that is found by name says which: "type": "ClassName".
class ContentReader {
public:
    // "templates/crate: Body/SpriteRenderer.sprite: there is no asset art/crate". The log gets each one once.
    static inline Event<const std::string&> OnProblem;

    // False when anything was reported; the record has all that could be read.
    template <class T>
    static bool Read(const std::string& file, const std::string& json, T& record) {
        return ReadFields(file, json, [&](FieldVisitor& visit) { visit.Visit(record); });
    }
    static void Report(const std::string& file, const std::string& field, const std::string& problem);

private:
    static bool ReadFields(const std::string& file, const std::string& json,
                           const std::function<void(FieldVisitor&)>& read);
};

// Loads a kind of asset whose file is one record. The registration line of such a kind:
//     static const RecordAsset<Material> asset("material");
template <class T>
struct RecordAsset {
    explicit RecordAsset(const char* kind) {
        Assets::AddLoader(kind, [](const Assets::Entry& entry) {
            // Known before it is read, since what it refers to may refer back.
            T& asset = static_cast<T&>(Assets::Add(entry.path, std::make_unique<T>()));
            ContentReader::Read(entry.path, Assets::ReadFile(entry.file), asset);
            return nullptr;
        });
    }
};

}  // namespace Engine
