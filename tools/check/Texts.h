#pragma once

#include <string>

#include "engine/base/Fields.h"

namespace Trazzle {

// Passes over the texts of authored fields, also of those in lists and records.
class TextVisitor : public Engine::FieldVisitor {
public:
    void Value(std::string& text) override = 0;
    void Reference(Engine::ReferenceSlot&) override {}
    void Enum(int64_t&, const Engine::EnumTable&) override {}
    bool BeginField(std::string_view name) final {
        field = name;
        return true;
    }

    // What leads to texts, and what does not matter.
    bool IsReading() const final { return false; }
    bool BeginRecord(std::string_view) final { return true; }
    void EndRecord() final {}
    size_t BeginList(size_t size) final { return size; }
    void EndList() final {}
    size_t BeginMap(size_t size) final { return size; }
    bool Key(std::string&) final { return true; }
    bool Key(int64_t&, const Engine::EnumTable*) final { return true; }
    void EndMap() final {}
    bool Present(bool isPresent) final { return isPresent; }
    void Value(bool&) final {}
    void Value(int64_t&) final {}
    void Value(float&) final {}
    void Value(double&) final {}
    void Value(Engine::DateTime&) final {}
    void Value(Engine::Guid&) final {}
    void ClassName(std::string&) final {}
    void Problem(const std::string&) final {}

protected:
    std::string field;  // of the latest text
};

}  // namespace Trazzle
