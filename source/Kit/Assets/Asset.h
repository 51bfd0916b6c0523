#pragma once

#include "Core/Base/Reference.h"
#include "Core/Reflection/Properties.h"

namespace Kit {

/// A piece of content. Whoever uses it shares it; what nobody holds any more goes.
class Asset : public std::enable_shared_from_this<Asset> {
    CLASS(Asset)
public:
    virtual ~Asset() = default;

    /// By which content refers to it.
    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }

private:
    std::string _name;
};

} // namespace Kit
