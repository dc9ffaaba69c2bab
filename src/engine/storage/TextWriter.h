#pragma once

#include "engine/base/Fields.h"

namespace Engine {

// Writes the fields of a record as text without any blanks. For the files of this folder only.
class TextWriter : public FieldVisitor {
public:
    struct Style {
        // Null members are left out; keys of whole numbers and enumerations stand without quotes; dates, curves and
        // their keys are marked with "__type"; characters beyond ASCII are written as \u escapes.
        bool isRecordText = false;
    };
    explicit TextWriter(Style style) : style(style) {}
    std::string Take() { return std::move(text); }

    bool IsReading() const override { return false; }
    bool BeginField(std::string_view name) override;
    void EndField() override;
    void Value(bool& value) override { text += value ? "true" : "false"; }
    void Value(int64_t& value) override { text += std::to_string(value); }
    void Unsigned(uint64_t& value) override { text += std::to_string(value); }
    void Value(float& value) override;
    void Value(double& value) override;
    void Value(std::string& value) override { Quote(value); }
    void Value(DateTime& value) override;
    void Value(Guid& value) override { Quote(value.Text()); }
    void Value(Color& value) override;
    void Enum(int64_t& value, const EnumTable&) override { Value(value); }
    void Reference(ReferenceSlot&) override { Present(false); }
    bool BeginRecord(std::string_view tag) override;
    void EndRecord() override { text += '}'; }
    size_t BeginList(size_t size) override;
    void EndList() override { text += ']'; }
    size_t BeginMap(size_t size) override;
    bool Key(std::string& key) override;
    bool Key(int64_t& key, const EnumTable* names) override;
    void EndMap() override { text += '}'; }
    bool BeginElement(size_t index) override;
    bool Present(bool isPresent) override;
    void ClassName(std::string& name) override { className = name; }
    void Problem(const std::string&) override {}

private:
    void Quote(std::string_view value);

    Style style;
    std::string text;
    std::string className;            // of the record that begins next
    std::vector<size_t> fieldStarts;  // where the open fields began, to take back one that is null
};

}  // namespace Engine
