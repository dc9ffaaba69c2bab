#pragma once

#include <algorithm>
#include <initializer_list>
#include <memory>
#include <vector>

#include "core/ioc/ServiceContainer.h"

namespace Modules::Vantor {

using Foundation::Ioc::IDisposable;

// Disposes everything in it at once, in order, and takes nothing more from then on.
class CompositeDisposable final : public IDisposable {
public:
    using Item = std::shared_ptr<IDisposable>;

    CompositeDisposable() : CompositeDisposable({}) {}
    CompositeDisposable(std::initializer_list<Item> items) : disposables(std::make_unique<std::vector<Item>>(items)) {}

    int Count() const { return disposables ? static_cast<int>(disposables->size()) : 0; }
    void Add(Item item) {
        if (item) Open().push_back(std::move(item));
    }
    bool Remove(const Item& item) {
        if (!item || !Contains(item)) return false;
        Open().erase(std::find(Open().begin(), Open().end(), item));
        return true;
    }
    bool Contains(const Item& item) const { return item && std::count(Open().begin(), Open().end(), item) > 0; }
    void Clear() { Open().clear(); }
    auto begin() const { return Open().cbegin(); }
    auto end() const { return Open().cend(); }

    // An error of one item ends it there; then it can be tried again.
    void Dispose() override {
        if (!disposables) return;
        for (const Item& item : std::vector<Item>(*disposables)) {
            if (item) item->Dispose();
        }
        disposables = nullptr;
    }

private:
    std::vector<Item>& Open() const {
        if (!disposables) throw Foundation::ObjectDisposed("CompositeDisposable");
        return *disposables;
    }

    std::unique_ptr<std::vector<Item>> disposables;
};

}  // namespace Modules::Vantor
