#pragma once

#include "Core/Reflection/Value.h"

#include <nlohmann/json.hpp>

namespace Kit {

/// Turns what a property holds into what a part wants.
struct BindingAdapter {
    using Function = std::function<Core::Value(const Core::Value&)>;

    /// The one that "by" names, or the usual one between the two types; none where they are the same.
    using Make = Function (*)(const Core::Json& from, const Core::TypeInfo& out);
    static void Register(std::string name, Make make);
    static Function Find(const Core::Json& from, const Core::TypeInfo& in, const Core::TypeInfo& out);
};

} // namespace Kit
