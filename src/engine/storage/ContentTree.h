#pragma once

#include "engine/scene/Node.h"
#include "engine/storage/JsonTree.h"

namespace Engine {

// The strict reader of authored trees. For the files of this folder only.
class ContentTree final : public TreeReader {
public:
    // Problems are reported below the given place. References that begin with "@" are looked up below the root.
    ContentTree(const Json& json, std::string file, std::string place = {}, Node* root = nullptr);

    // Accepts a member of the present record that no field takes.
    void Allow(std::initializer_list<std::string_view> names);
    void CheckUnused();
    bool HasProblems() const { return hasProblems; }

    bool BeginField(std::string_view name) override;
    void Value(float& value) override;
    void Value(Color& value) override;
    void Enum(int64_t& value, const EnumTable& names) override;
    void Reference(ReferenceSlot& slot) override;
    bool BeginRecord(std::string_view tag) override;
    void EndRecord() override { CheckUnused(); }
    bool Key(int64_t& key, const EnumTable* names) override;
    bool RenewsRecords() const override { return false; }
    void Problem(const std::string& text) override;

private:
    std::string Place() const;
    Object* Find(const std::string& path);

    std::string file;
    std::string place;
    Node* root;
    bool hasProblems = false;
};

// Nothing, and a report, for a text that is no JSON.
std::optional<Json> ParseContent(const std::string& file, const std::string& json);

}  // namespace Engine
