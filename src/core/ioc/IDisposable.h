#pragma once

namespace Foundation::Ioc {

class IDisposable {
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};

}  // namespace Foundation::Ioc
