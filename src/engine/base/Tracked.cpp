#include "engine/base/Tracked.h"

#include <cxxabi.h>

#include <cstdlib>
#include <mutex>
#include <string>
#include <vector>

namespace Engine {

namespace {

std::string Readable(const char* type) {
    int status = 0;
    std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type, nullptr, nullptr, &status), std::free);
    return status == 0 ? name.get() : type;
}

std::vector<std::shared_ptr<Tracked>>& Retired() {
    static std::vector<std::shared_ptr<Tracked>> retired;
    return retired;
}

}  // namespace

MissingReference::MissingReference(const char* type) : std::runtime_error("Missing reference to " + Readable(type)) {}

Life::Life(const Tracked* object) : block(object ? object->Block() : nullptr) { Hold(); }

uint64_t Tracked::NextInstanceId() {
    static std::atomic<uint64_t> last = 0;
    return ++last;
}

LifeBlock* Tracked::Block() const {
    if (LifeBlock* present = block.load()) return present;
    auto* made = new LifeBlock{const_cast<Tracked*>(this), 1};  // the object itself holds one reference
    LifeBlock* expected = nullptr;
    if (block.compare_exchange_strong(expected, made)) return made;
    delete made;
    return expected;
}

void Tracked::EndLife() { Block()->object = nullptr; }

Tracked::~Tracked() {
    LifeBlock* own = block.load();
    if (!own) return;
    own->object = nullptr;
    if (own->references.fetch_sub(1, std::memory_order_acq_rel) == 1) delete own;
}

void Retire(std::shared_ptr<Tracked> object) {
    if (object) Retired().push_back(std::move(object));
}

void FreeRetired() {
    while (!Retired().empty()) {
        auto batch = std::exchange(Retired(), {});
        batch.clear();
    }
}

}  // namespace Engine
