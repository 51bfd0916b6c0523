#pragma once

#include "Core/Base/Reference.h"

#include <span>

namespace Game::Client::Contexts {

/// A feature of a room: its shop, its quests, its championship.
class IContext {
public:
    virtual ~IContext() = default;
};

class IContextsManager {
public:
    virtual ~IContextsManager() = default;

    /// Replaces the contexts of before. They are given by the names of their classes, and each starts after
    /// those that it asks for meanwhile.
    virtual void CreateContexts(std::span<const std::string_view> contextsTypes) = 0;
    virtual void DisposeContexts() = 0;
    /// The context that is a T; an error when the room has none.
    template <class T> Core::Ref<T> GetContext() {
        auto context = Core::As<T>(Find(Core::TypeName<T>()));
        if (!context)
            Core::Fail(Core::ErrorKind::Plain, "Unable to create context \"{0}\"", Core::TypeName<T>());
        return context;
    }

protected:
    /// Raises "Context \"{0}\" is not supported by current room".
    virtual Core::Ref<IContext> Find(std::string_view type) = 0;
};

} // namespace Game::Client::Contexts
