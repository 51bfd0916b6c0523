#pragma once

#include "Core/Reflection/Value.h"

namespace Kit {

/// Turns what a property holds into what a part wants. Those with a name stand in the source file.
struct BindingAdapter {
    using Function = std::function<Core::Value(const Core::Value&)>;
    /// `from` is what content binds, with the options of the adapter; `out` the type that is wanted.
    using Make = Function (*)(const Core::Json& from, const Core::TypeInfo& out);

    /// Adds one for "by". A name that is there keeps its first.
    static void Register(std::string name, Make make);
    static Function Named(std::string_view name, const Core::Json& from, const Core::TypeInfo& out);
    /// The one that content asks for, or the usual one between the two types; none where they are the same.
    static Function Find(const Core::Json& from, const Core::TypeInfo& in, const Core::TypeInfo& out);
    /// What a text shows of any value.
    static std::string TextOf(const Core::Value& value);
};

} // namespace Kit
