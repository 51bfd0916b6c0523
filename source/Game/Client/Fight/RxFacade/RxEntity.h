#pragma once

#include "Core/Rx/ReactiveObject.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"

/// The fight as screens see it.
namespace Game::Client::Fight::RxFacade {

using namespace Common::Fight;

/// What screens know of an entity: values that they can watch. It follows the entity from the activation on;
/// afterwards it keeps the last values, and whoever still holds it may go on reading them.
class RxEntityBase : public Common::Fight::Entity, public IListener, public Core::Rx::ReactiveObject {
    CLASS(RxEntityBase, Common::Fight::Entity, IListener, Core::Rx::ReactiveObject)
public:
    virtual void Dispose() {
        if (Node.IsActivated()) Node.RavuVeva->Container.Destroy(*this);
    }
    void Rules(ListenerContext&) override {}
};

namespace Detail {

template <class F> struct Watched : Watched<decltype(&F::operator())> {};
template <class F, class Result, class T> struct Watched<Result (F::*)(const T&) const> {
    using Type = T;
};

} // namespace Detail

template <class T> class RxEntity : public RxEntityBase {
    CLASS(RxEntity, RxEntityBase)
public:
    explicit RxEntity(Link<T> entity) : Entity(entity) {}

    Link<T> Entity; // empty after the end

    void Dispose() override {
        Entity = nullptr;
        RxEntityBase::Dispose();
    }

protected:
    /// Sets the property now and at each change of what the function reads, which may ask for a class below
    /// `T`. Where a link on the way is empty, it gives the default.
    template <class Self, class Read, class Value>
    void Follow(ListenerContext& context, Read read, bool (Self::*set)(Value)) {
        using Watched = typename Detail::Watched<Read>::Type;
        context.For(dynamic_cast<Watched&>(*Entity)).On(read).BindToValue([this, set](const auto& value) {
            (static_cast<Self*>(this)->*set)(value);
        });
    }
};
template <class T> TEMPLATE_MEMBERS(RxEntity<T>)

} // namespace Game::Client::Fight::RxFacade
