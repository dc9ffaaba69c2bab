/*
 * Copies the fields of one object to others by running the same Fields pass twice. Record sends a
 * Writer through the source, which appends each value to a flat list; Play sends a Reader through
 * the target, which takes them back in that order. No names are stored, so both passes must visit
 * the same fields with the same types. Record comes first, and one recording can be played any
 * number of times.
 */
#pragma once

#include <functional>
#include <span>
#include <variant>
#include <vector>

#include "engine/base/Fields.h"

namespace Engine {

// The values of a record's fields, taken out of one object and put into others of the same class.
class FieldTape {
public:
    using Remap = std::function<Object*(Object*)>;

    template <class T>
    void Record(T& from) {
        // A new recording replaces the old one; leftovers in front would shift every value that
        // Play takes.
        values.clear();
        Writer writer(values);
        from.Fields(writer);
    }
    // References go through the remap, which answers what the copy shall refer to.
    template <class T>
    void Play(T& to, const Remap& remap = nullptr) const {
        // Each Play gets a Reader of its own, which starts again at the first item.
        Reader reader(values, remap);
        to.Fields(reader);
    }

private:
    using Item =
        std::variant<std::monostate, bool, int64_t, float, double, std::string, DateTime, Guid, Color, Ref<Object>>;

    // Flattens whatever the pass meets. A vector of two floats becomes three items: the count 2 as
    // int64_t, then both floats. Records leave no mark of their own, just their fields.
    class Writer final : public FieldVisitor {
    public:
        explicit Writer(std::vector<Item>& values) : values(values) {}
        bool IsReading() const override { return false; }
        bool BeginField(std::string_view) override { return true; }
        void Value(bool& value) override { values.emplace_back(value); }
        void Value(int64_t& value) override { values.emplace_back(value); }
        void Value(float& value) override { values.emplace_back(value); }
        void Value(double& value) override { values.emplace_back(value); }
        void Value(std::string& value) override { values.emplace_back(value); }
        void Value(DateTime& value) override { values.emplace_back(value); }
        void Value(Guid& value) override { values.emplace_back(value); }
        // Keeps a colour as one item, where the inherited version would visit four separate
        // fields. Writer and Reader must both override it, or the items no longer line up.
        void Value(Color& value) override { values.emplace_back(value); }
        void Enum(int64_t& value, const EnumTable&) override { values.emplace_back(value); }
        void Reference(ReferenceSlot& slot) override { values.emplace_back(Ref<Object>(slot.Get())); }
        bool BeginRecord(std::string_view) override { return true; }
        void EndRecord() override {}
        size_t BeginList(size_t size) override { return Size(size); }
        void EndList() override {}
        size_t BeginMap(size_t size) override { return Size(size); }
        // True keeps the entry, so its value follows the key on the tape.
        bool Key(std::string& key) override { return values.emplace_back(key), true; }
        bool Key(int64_t& key, const EnumTable*) override { return values.emplace_back(key), true; }
        void EndMap() override {}
        bool Present(bool isPresent) override {
            // An absent optional or null pointer leaves just this false; nothing of its content
            // follows.
            values.emplace_back(isPresent);
            return isPresent;
        }
        void ClassName(std::string& name) override { values.emplace_back(name); }
        void Problem(const std::string&) override {}

    private:
        size_t Size(size_t size) {
            // The cast picks the alternative that the Reader's Size asks for; the variant holds no
            // size_t.
            values.emplace_back(static_cast<int64_t>(size));
            return size;
        }
        std::vector<Item>& values;
    };

    // Answers the pass from the tape instead of from the target. Counts, presence and class names
    // come from the source, so lists are resized to fit and owned pointers get newly made records
    // rather than sharing those of the source.
    class Reader final : public FieldVisitor {
    public:
        Reader(const std::vector<Item>& values, const Remap& remap) : values(values), remap(remap) {}
        bool IsReading() const override { return true; }
        bool BeginField(std::string_view) override { return true; }
        void Value(bool& value) override { Take(value); }
        void Value(int64_t& value) override { Take(value); }
        void Value(float& value) override { Take(value); }
        void Value(double& value) override { Take(value); }
        void Value(std::string& value) override { Take(value); }
        void Value(DateTime& value) override { Take(value); }
        void Value(Guid& value) override { Take(value); }
        void Value(Color& value) override { Take(value); }
        void Enum(int64_t& value, const EnumTable&) override { Take(value); }
        void Reference(ReferenceSlot& slot) override {
            Ref<Object> target;
            Take(target);
            // A null reference skips the remap and clears the slot. If the remap's answer fits
            // neither itself nor by one of its parts, Set changes nothing and the target keeps its
            // former reference.
            slot.Set(remap && target ? remap(target.Get()) : target.Get());
        }
        bool BeginRecord(std::string_view) override { return true; }
        void EndRecord() override {}
        size_t BeginList(size_t) override { return Size(); }
        void EndList() override {}
        size_t BeginMap(size_t) override { return Size(); }
        bool Key(std::string& key) override { return Take(key), true; }
        bool Key(int64_t& key, const EnumTable*) override { return Take(key), true; }
        void EndMap() override {}
        bool Present(bool) override {
            bool isPresent = false;
            Take(isPresent);
            return isPresent;
        }
        void ClassName(std::string& name) override { Take(name); }
        void Problem(const std::string&) override {}

    private:
        template <class T>
        void Take(T& value) {
            // The type must match the recorded one exactly: std::get throws
            // std::bad_variant_access otherwise, and at() throws std::out_of_range once the tape
            // has run out.
            value = std::get<T>(values.at(next++));
        }
        size_t Size() {
            int64_t size = 0;
            Take(size);
            return static_cast<size_t>(size);
        }
        const std::vector<Item>& values;
        const Remap& remap;
        size_t next = 0;
    };

    std::vector<Item> values;
};

}  // namespace Engine
