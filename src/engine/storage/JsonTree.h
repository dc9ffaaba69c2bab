#pragma once

#include <nlohmann/json.hpp>

#include "engine/base/Fields.h"

namespace Engine {

using Json = nlohmann::ordered_json;

// Carries the values of a parsed text into the fields of a record. By itself it is forgiving: what does not fit is
// dropped, and the field keeps what it has. For the files of this folder only.
class TreeReader : public FieldVisitor {
public:
    explicit TreeReader(const Json& root) { frames.push_back({&root}); }

    bool IsReading() const override { return true; }
    bool BeginField(std::string_view name) override;
    void EndField() override { frames.pop_back(); }
    void Value(bool& value) override;
    void Value(int64_t& value) override;
    void Unsigned(uint64_t& value) override;
    void Value(float& value) override;
    void Value(double& value) override;
    void Value(std::string& value) override;
    void Value(DateTime& value) override;
    void Value(Guid& value) override;
    void Value(Color& value) override;
    void Enum(int64_t& value, const EnumTable& names) override;
    void Reference(ReferenceSlot&) override {}
    bool BeginRecord(std::string_view tag) override;
    void EndRecord() override {}
    size_t BeginList(size_t size) override;
    void EndList() override {}
    size_t BeginMap(size_t size) override;
    bool Key(std::string& key) override;
    bool Key(int64_t& key, const EnumTable* names) override;
    void EndMap() override {}
    bool BeginElement(size_t index) override;
    void EndElement() override { frames.pop_back(); }
    bool Present(bool) override { return !Current().is_null(); }
    void ClassName(std::string& name) override;
    // Records inside the first one are replaced as a whole.
    bool RenewsRecords() const override { return frames.size() > 1; }
    void Problem(const std::string&) override { isRefused |= frames.size() == 1; }

    // The whole text is of another kind than the value it was read into.
    bool IsRefused() const { return isRefused; }

protected:
    // One value on the way from the root to the current one.
    struct Frame {
        const Json* value;
        std::string_view name{};   // of a field or map entry
        size_t index = 0;          // of a list element
        size_t next = 0;           // where the next field is looked for first: they mostly come in order
        std::vector<bool> used{};  // the members that were fields, when somebody wants to know
    };

    const Json& Current() const { return *frames.back().value; }
    void Mismatch(const char* expected) { Problem(std::string("expected ") + expected); }
    // Marks a member of the current object as known, and gives it.
    const Json* Member(std::string_view name);

    std::vector<Frame> frames;
    bool notesUse = false;

private:
    bool isRefused = false;
};

}  // namespace Engine
