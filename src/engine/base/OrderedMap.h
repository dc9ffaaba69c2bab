#pragma once

#include <stdexcept>
#include <unordered_map>
#include <utility>
#include <vector>

namespace Engine {

// A dictionary that remembers the order in which its keys came.
template <class K, class V>
class OrderedMap {
public:
    using Entry = std::pair<K, V>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries) {
        for (const Entry& entry : entries) Set(entry.first, entry.second);
    }

    // Makes a default value for an absent key.
    V& operator[](const K& key) {
        auto [place, isNew] = places.try_emplace(key, entries.size());
        if (isNew) entries.emplace_back(key, V());
        return entries[place->second].second;
    }
    void Set(const K& key, V value) { (*this)[key] = std::move(value); }
    // False, and nothing changed, when the key is there already.
    bool Add(const K& key, V value) {
        if (Contains(key)) return false;
        Set(key, std::move(value));
        return true;
    }
    bool Remove(const K& key) {
        auto place = places.find(key);
        if (place == places.end()) return false;
        const size_t gap = place->second;
        places.erase(place);
        entries.erase(entries.begin() + static_cast<std::ptrdiff_t>(gap));
        for (auto& [other, index] : places) index -= index > gap;
        return true;
    }
    void Clear() {
        entries.clear();
        places.clear();
    }

    // Nothing when the key is absent.
    V* Find(const K& key) {
        auto place = places.find(key);
        return place == places.end() ? nullptr : &entries[place->second].second;
    }
    const V* Find(const K& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    // Throws when the key is absent.
    V& At(const K& key) {
        if (V* value = Find(key)) return *value;
        throw std::out_of_range("The given key is not in the map");
    }
    const V& At(const K& key) const { return const_cast<OrderedMap*>(this)->At(key); }
    V GetOr(const K& key, V fallback) const {
        const V* value = Find(key);
        return value ? *value : fallback;
    }

    bool Contains(const K& key) const { return places.contains(key); }
    size_t Count() const { return entries.size(); }
    bool IsEmpty() const { return entries.empty(); }

    // Entries in order; keys must not be changed through them.
    auto begin() { return entries.begin(); }
    auto end() { return entries.end(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

    bool operator==(const OrderedMap& other) const { return entries == other.entries; }

private:
    std::vector<Entry> entries;
    std::unordered_map<K, size_t> places;
};

}  // namespace Engine
