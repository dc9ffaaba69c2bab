#pragma once

namespace Trazzle {

// Something that is worked out once, and kept.
template <class T>
class IAnyLoader {
public:
    virtual ~IAnyLoader() = default;
    virtual bool IsLoaded() const = 0;
    virtual const T& LoadedObject() const = 0;
    virtual void Load() = 0;
};

}  // namespace Trazzle
