#pragma once

#include "core/ioc/ServiceType.h"
#include "core/store/CustomDebug.h"
#include "engine/base/Fields.h"

namespace Trazzle {

// One look of an element, for one key. What the look consists of stands in derived classes.
template <class TKey>
struct UiElementSelectorData {
    TKey key{};

    void Fields(Engine::FieldVisitor& visit) { FIELDS(key); }
};

// Gives an element the look that belongs to a key. Derived classes hold the looks.
template <class TData, class TKey>
class UiElementSelector {
public:
    virtual ~UiElementSelector() = default;

    // A key without a look changes nothing.
    void Select(TKey key) {
        if (const TData* data = FindData(key)) return OnSelect(key, *data);
        Modules::General::CustomDebug::LogFormat("No data found in {0} for {1}",
                                                 Foundation::Ioc::TypeDisplayName(typeid(*this)), key);
    }

protected:
    virtual void OnSelect(TKey key, const TData& data) = 0;
    virtual const TData* FindData(TKey key) const = 0;
};

}  // namespace Trazzle
