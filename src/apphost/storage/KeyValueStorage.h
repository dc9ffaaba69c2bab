#pragma once

#include <string>
#include <unordered_map>

namespace Modules::Vantor::Storage {

// One text under each key.
class IKeyValueStorage {
public:
    virtual ~IKeyValueStorage() = default;
    virtual bool ContainsKey(const std::string& key) const = 0;
    // Whether there was one.
    virtual bool Remove(const std::string& key) = 0;
    virtual bool TryGetValue(const std::string& key, std::string& value) const = 0;
    // Makes all changes last.
    virtual void Save() = 0;
    virtual std::string Get(const std::string& key) const = 0;
    virtual void Set(const std::string& key, const std::string& value) = 0;
};

// The engine's preferences. An absent key reads as an empty text.
class PlayerPrefsStorage final : public IKeyValueStorage {
public:
    bool ContainsKey(const std::string& key) const override;
    bool Remove(const std::string& key) override;
    bool TryGetValue(const std::string& key, std::string& value) const override;
    void Save() override;
    std::string Get(const std::string& key) const override;
    void Set(const std::string& key, const std::string& value) override;
};

// An absent key cannot be read.
class InMemoryKeyValueStorage final : public IKeyValueStorage {
public:
    bool ContainsKey(const std::string& key) const override { return values.contains(key); }
    bool Remove(const std::string& key) override { return values.erase(key) > 0; }
    bool TryGetValue(const std::string& key, std::string& value) const override;
    void Save() override {}
    std::string Get(const std::string& key) const override;
    void Set(const std::string& key, const std::string& value) override { values[key] = value; }

private:
    std::unordered_map<std::string, std::string> values;
};

}  // namespace Modules::Vantor::Storage
