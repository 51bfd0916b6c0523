/*
 * Gives the screens read access to the badges model through a small interface, so that they
 * needn't know the shared definitions it comes from. The reference isn't owned by the caller.
 */
#pragma once

#include "Game/Client/Contexts/ContextBase.h"
#include "Game/Common/Definitions/Derived/BadgesModel.h"

namespace Game::Client::Contexts {

class IDecorationContext {
public:
    virtual ~IDecorationContext() = default;
    virtual const Common::Definitions::Derived::BadgesModel& Badges() const = 0;
};

class DecorationContext final : public ContextBase, public IDecorationContext {
    CLASS(DecorationContext, ContextBase, IDecorationContext)
public:
    using ContextBase::ContextBase;
    const Common::Definitions::Derived::BadgesModel& Badges() const override;
};

} // namespace Game::Client::Contexts
