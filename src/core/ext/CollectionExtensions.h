#pragma once

#include <algorithm>
#include <functional>
#include <list>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "core/store/CustomDebug.h"
#include "engine/base/Event.h"
#include "engine/base/Random.h"

namespace Modules::General {

// Draws from min up to, but never, max. The game's shared generator when none is given.
using RandomFactory = std::function<int(int min, int max)>;
inline int Draw(const RandomFactory& factory, int max) {
    return factory ? factory(0, max) : Engine::Random::Shared().Range(0, max);
}

// Operations on lists. Those that give an element give a default one for an empty list.
struct ArrayExtension {
    template <class T>
    static T RandomObject(const std::vector<T>& list, const RandomFactory& factory = nullptr) {
        return list.empty() ? T() : list[static_cast<size_t>(Draw(factory, static_cast<int>(list.size())))];
    }
    // A sample without repetition, in random order: at least one element, at most all.
    template <class T>
    static std::vector<T> RandomObjects(std::vector<T> list, int elementsCount) {
        Shuffle(list);
        list.resize(std::min(static_cast<size_t>(std::max(elementsCount, 1)), list.size()));
        return list;
    }
    template <class T>
    static T FirstObject(const std::vector<T>& list) {
        return list.empty() ? T() : list.front();
    }
    template <class T>
    static T LastObject(const std::vector<T>& list) {
        return list.empty() ? T() : list.back();
    }
    // The list as it is when the index lies outside.
    template <class T>
    static std::vector<T> RemoveAt(std::vector<T> source, int index) {
        if (index >= 0 && static_cast<size_t>(index) < source.size()) source.erase(source.begin() + index);
        return source;
    }
    // What only the first list holds, then what only the second one holds.
    template <class T>
    static std::vector<T> Diff(const std::vector<T>& array1, const std::vector<T>& array2) {
        std::vector<T> result;
        const auto isOnlyIn = [&result](const std::vector<T>& one, const std::vector<T>& other) {
            for (const T& element : one) {
                if (!Contains(other, element)) result.push_back(element);
            }
        };
        isOnlyIn(array1, array2);
        isOnlyIn(array2, array1);
        return result;
    }
    // Positions whose first object is missing are not compared.
    template <class T>
    static bool ArrayEqual(const std::vector<Engine::Ref<T>>& array1, const std::vector<Engine::Ref<T>>& array2) {
        return std::equal(array1.begin(), array1.end(), array2.begin(), array2.end(),
                          [](const auto& a, const auto& b) { return !a || a == b; });
    }
    template <class T>
    static bool ArrayContains(const std::vector<Engine::Ref<T>>& array, const Engine::Ref<T>& value) {
        return value && Contains(array, value);
    }
    // A list of another length is replaced by default elements; nothing of it is kept.
    template <class T>
    static std::vector<T> EnsureLength(std::vector<T> array, size_t desiredLength, bool ensureAtLeast = false) {
        const bool isFine = array.size() == desiredLength || (ensureAtLeast && array.size() > desiredLength);
        return isFine ? array : std::vector<T>(desiredLength);
    }
    // With a value, a function, or a function of the index.
    template <class T, class F>
    static std::vector<T>& FillWith(std::vector<T>& list, F source) {
        for (size_t i = 0; i < list.size(); ++i) {
            if constexpr (std::is_invocable_v<F, int>) {
                list[i] = source(static_cast<int>(i));
            } else if constexpr (std::is_invocable_v<F>) {
                list[i] = source();
            } else {
                list[i] = source;
            }
        }
        return list;
    }
    // A grid by first and second index; a function gets both, and the first one varies fastest.
    template <class T, class F>
    requires(!std::is_convertible_v<F, std::vector<T>>) static std::vector<std::vector<T>>& FillWith(
        std::vector<std::vector<T>>& grid, F source) {
        for (size_t i = 0; !grid.empty() && i < grid[0].size(); ++i) {
            for (size_t j = 0; j < grid.size(); ++j) {
                if constexpr (std::is_invocable_v<F, int, int>) {
                    grid[j][i] = source(static_cast<int>(j), static_cast<int>(i));
                } else if constexpr (std::is_invocable_v<F>) {
                    grid[j][i] = source();
                } else {
                    grid[j][i] = source;
                }
            }
        }
        return grid;
    }
    template <class T, class F>
    static std::vector<T>& InitWith(std::vector<T>& list, F source, int count) {
        list.assign(static_cast<size_t>(std::max(count, 0)), T());
        return FillWith(list, source);
    }
    template <class T>
    static void Shuffle(std::vector<T>& list, const RandomFactory& factory = nullptr) {
        for (size_t n = list.size(); n > 1; --n)
            std::swap(list[static_cast<size_t>(Draw(factory, static_cast<int>(n)))], list[n - 1]);
    }
    // False, and nothing changed, when the element is there already.
    template <class T>
    static bool AddExclusive(std::vector<T>& list, const T& element) {
        return InsertExclusive(list, static_cast<int>(list.size()), element);
    }
    template <class T>
    static void AddRangeExclusive(std::vector<T>& list, const std::vector<T>& elements) {
        for (const T& element : elements) AddExclusive(list, element);
    }
    template <class T>
    static bool InsertExclusive(std::vector<T>& list, int index, const T& element) {
        if (Contains(list, element)) return false;
        list.insert(list.begin() + std::clamp(index, 0, static_cast<int>(list.size())), element);
        return true;
    }
    // Until the function answers true. Without one nothing happens.
    template <class List>
    static void ForEach(const List& list, const std::function<bool(const typename List::value_type&)>& breakFunc) {
        for (const auto& element : list) {
            if (!breakFunc || breakFunc(element)) return;
        }
    }

private:
    template <class T>
    static bool Contains(const std::vector<T>& list, const T& element) {
        return std::find(list.begin(), list.end(), element) != list.end();
    }
};

struct ArrayHelper {
    template <class T>
    static T& AddArrayElement(std::vector<T>& array, T elToAdd = T()) {
        return array.emplace_back(std::move(elToAdd));
    }
    template <class T>
    static void DeleteArrayElement(std::vector<T>& array, int index) {
        if (index < 0 || static_cast<size_t>(index) >= array.size()) {
            CustomDebug::LogWarning("invalid index in DeleteArrayElement: " + std::to_string(index));
            return;
        }
        array.erase(array.begin() + index);
    }
};

// Lists used as queues. Taking from an empty one is an error.
struct ListExtensions {
    template <class T>
    static T Dequeue(std::vector<T>& list) {
        T first = list.at(0);
        list.erase(list.begin());
        return first;
    }
    template <class T>
    static void Enqueue(std::vector<T>& list, T element) {
        list.push_back(std::move(element));
    }
    template <class T>
    static const T& Peek(const std::vector<T>& list) {
        return list.at(0);
    }
    template <class T>
    static bool IsNullOrEmpty(const std::vector<T>& list) {
        return list.empty();
    }
    template <class T>
    static T First(const std::vector<T>& list) {
        return ArrayExtension::FirstObject(list);
    }
    template <class T>
    static T Last(const std::vector<T>& list) {
        return ArrayExtension::LastObject(list);
    }
};

struct HashSetExtensions {
    template <class T>
    static bool IsNullOrEmpty(const std::unordered_set<T>& set) {
        return set.empty();
    }
    template <class T>
    static void AddIfNotContains(std::unordered_set<T>& set, T item) {
        set.insert(std::move(item));
    }
    template <class T, class Elements>
    static void AddRangeIfNotContains(std::unordered_set<T>& set, const Elements& elements) {
        AddRange(set, elements);
    }
    template <class T, class Elements>
    static void AddRange(std::unordered_set<T>& set, const Elements& elements) {
        set.insert(elements.begin(), elements.end());
    }
    // The element at a place of the set's own order; a default one beyond its end.
    template <class T>
    static T ItemAtIndexLinear(const std::unordered_set<T>& set, int index) {
        return index < 0 || static_cast<size_t>(index) >= set.size() ? T() : *std::next(set.begin(), index);
    }
};

struct LinkedListExtensions {
    template <class T>
    static bool IsNullOrEmpty(const std::list<T>& list) {
        return list.empty();
    }
    template <class T, class Elements>
    static void AddRangeAsLast(std::list<T>& list, const Elements& elements) {
        list.insert(list.end(), elements.begin(), elements.end());
    }
};

// Callbacks that wait under a key and are called once.
template <class T>
class CallbackCache {
public:
    void AddCallback(const std::string& key, const Engine::Action<T>& callback) {
        ArrayExtension::AddExclusive(callbacks[key], callback);
    }
    // False when nothing waits. After an error the callbacks stay.
    bool Call(const std::string& key, T arg) {
        const auto waiting = callbacks.find(key);
        if (waiting == callbacks.end()) return false;
        for (const Engine::Action<T>& callback : std::vector(waiting->second)) callback(arg);
        callbacks.erase(key);
        return true;
    }
    bool DoesCallersExist(const std::string& key) const { return callbacks.contains(key); }
    void RemoveAll(const std::string& key) { callbacks.erase(key); }

private:
    std::unordered_map<std::string, std::vector<Engine::Action<T>>> callbacks;
};

// Random indices that do not come again for a while.
class StackRandomizer {
public:
    StackRandomizer(int count, int stackSize) : StackRandomizer(0, count, stackSize) {}
    // At least one candidate is always left to draw.
    StackRandomizer(int startValue, int count, int stackSize) : stackSize(stackSize < count ? stackSize : count - 1) {
        for (int i = 0; i < count; ++i) objects.push_back(startValue + i);
    }
    int GetRandomIndex() {
        copyArray.clear();
        for (const int candidate : objects) {
            if (std::find(stack.begin(), stack.end(), candidate) == stack.end()) copyArray.push_back(candidate);
        }
        const int drawn = ArrayExtension::RandomObject(copyArray);
        stack.push_back(drawn);
        if (static_cast<int>(stack.size()) > stackSize) stack.erase(stack.begin());
        return drawn;
    }

private:
    int stackSize;
    std::vector<int> objects;
    std::vector<int> stack;      // the latest results, the oldest first
    std::vector<int> copyArray;  // what may be drawn now
};

}  // namespace Modules::General
