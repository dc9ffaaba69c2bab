#pragma once

#include <atomic>
#include <compare>
#include <cstdint>
#include <functional>
#include <memory>
#include <stdexcept>
#include <type_traits>
#include <utility>

namespace Engine {

// Thrown when code uses a reference whose object is gone or was never there.
struct MissingReference : std::runtime_error {
    explicit MissingReference(const char* type);
};

class Tracked;

// Outlives its object as long as somebody refers to it; this is how everybody learns that the object is gone.
struct LifeBlock {
    std::atomic<Tracked*> object;
    std::atomic<uint32_t> references;
};

// A counted hold on a life block. Empty for things without a tracked life.
class Life {
public:
    Life() = default;
    explicit Life(const Tracked* object);
    Life(const Life& other) : block(other.block) { Hold(); }
    Life(Life&& other) noexcept : block(std::exchange(other.block, nullptr)) {}
    Life& operator=(Life other) noexcept {
        std::swap(block, other.block);
        return *this;
    }
    ~Life() { Release(); }

    bool IsAlive() const { return block && block->object.load(std::memory_order_relaxed); }
    // True for an object that was there and is no more; false for "never had one".
    bool IsGone() const { return block && !block->object.load(std::memory_order_relaxed); }
    Tracked* Object() const { return block ? block->object.load(std::memory_order_relaxed) : nullptr; }
    const void* Identity() const { return block; }

private:
    void Hold() const {
        if (block) block->references.fetch_add(1, std::memory_order_relaxed);
    }
    void Release() {
        if (block && block->references.fetch_sub(1, std::memory_order_acq_rel) == 1) delete block;
    }

    LifeBlock* block = nullptr;
};

// Base of everything that subscribes, schedules, tweens, holds a lock, or can be referred to by Ref.
// An owner drops a plain tracked object with Retire, so that it outlives the callback it is dropped in.
class Tracked {
public:
    Tracked() = default;
    Tracked(const Tracked&) {}
    Tracked& operator=(const Tracked&) { return *this; }
    virtual ~Tracked();

    // Unique for the whole run of the program, never used again.
    uint64_t InstanceId() const { return instanceId; }

protected:
    // From here on every reference reads as missing; the memory may live on a little longer.
    void EndLife();

private:
    friend class Life;
    LifeBlock* Block() const;

    mutable std::atomic<LifeBlock*> block = nullptr;
    uint64_t instanceId = NextInstanceId();

    static uint64_t NextInstanceId();
};

// Frees the object at the end of the frame. Until then it is whole.
void Retire(std::shared_ptr<Tracked> object);
template <class T>
void Retire(std::unique_ptr<T> object) {
    if (object) Retire(std::shared_ptr<Tracked>(std::move(object)));
}
// Called by the frame loop; frees also what is retired by the destructors it runs.
void FreeRetired();

template <class T>
const Tracked* AsTracked(const T* object) {
    if constexpr (std::is_base_of_v<Tracked, T>) {
        return object;
    } else {
        static_assert(std::is_polymorphic_v<T>, "only tracked objects and interfaces can be referred to");
        return dynamic_cast<const Tracked*>(object);
    }
}

// A reference that never dangles: once its object is destroyed it tests as missing, and using it throws.
template <class T>
class Ref {
public:
    using Type = T;

    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : life(object ? AsTracked(object) : nullptr), pointer(object) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other)
        : life(other.life), pointer(other.life.IsAlive() ? static_cast<T*>(other.pointer) : nullptr) {}

    T* Get() const { return life.IsAlive() ? pointer : nullptr; }
    explicit operator bool() const { return life.IsAlive(); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!life.IsAlive()) throw MissingReference(typeid(T).name());
        return *pointer;
    }
    // The same object seen as another type; missing when it is none.
    template <class U>
    Ref<U> As() const {
        return Ref<U>(dynamic_cast<U*>(Get()));
    }

    // Identity, which survives destruction: a destroyed key still finds its own entry.
    const void* Identity() const { return life.Identity(); }
    friend bool operator==(const Ref& a, const Ref& b) { return a.Identity() == b.Identity(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

private:
    template <class U>
    friend class Ref;

    Life life;
    T* pointer = nullptr;
};

}  // namespace Engine

template <class T>
struct std::hash<Engine::Ref<T>> {
    size_t operator()(const Engine::Ref<T>& ref) const { return std::hash<const void*>()(ref.Identity()); }
};
