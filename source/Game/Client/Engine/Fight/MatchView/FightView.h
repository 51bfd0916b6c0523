#pragma once

#include "Core/Ioc/Container.h"
#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Kit/Scene/SceneObject.h"

namespace Game::Client::Engine::Fight::MatchView {

using namespace Common::Fight;
using ResourcesSystem::IResourcesLocator;
using Rooms::RoomIdentity;

/// What is seen of a match: a component on an object of its own, and an entity of the client's fight. The
/// fight makes it, and it ends in one way only: its object goes.
class FightView : public Kit::Component, public Entity, public IObserver {
    CLASS(FightView, Kit::Component, Entity, IObserver)
public:
    void Inject(Core::Dep<IResourcesLocator> resources, Core::Dep<RoomIdentity> room);
    /// Once: first what the view is made of, then what it follows.
    void Rules(ListenerContext& context) override {}

    /// From now on the fight makes its views in the match's scene, with these services.
    static void Install(RavuVeva& core, Core::Container& services);

protected:
    IResourcesLocator& Resources() const { return *_resources; }
    const RoomIdentity& Room() const { return *_room; }
    ActiveNode::Domain& Domain() const { return Node.RavuVeva->Domain; }

    /// Whoever overrides it calls this one at the end.
    void OnDestroy() override;

private:
    Core::Ref<IResourcesLocator> _resources;
    Core::Ref<RoomIdentity> _room;
};

/// Shows one entity. A view whose class has a `KeyOf` goes to a pool when its model ends, and serves the next
/// one with the same key; it is built for the key alone, and gets its models afterwards. Any other is made
/// with its model and goes with it.
template <class T> class ModelView : public FightView {
    CLASS(ModelView, FightView)
    PROPERTY(Model, Link<T>) = {}; // empties itself when the model ends or goes to its own pool

public:
    using ModelType = T;

    void Rules(ListenerContext& context) override {
        context.For(*this)
            .On([](const ModelView& view) { return view.Model(); })
            .RunOldNew([this](Link<T> was, Link<T> now) {
                if (was && !now) OnModelDestroyed(*was);
            });
    }
    /// It has a new model.
    virtual void OnReturningToGame() { Object()->SetActive(true); }
    virtual void OnReturningToPool() { Object()->SetActive(false); }

    /// To the pool that it is from; without one its object goes.
    void Return() {
        if (GiveBack)
            GiveBack();
        else
            Object()->Destroy();
    }
    std::function<void()> GiveBack; // set by the pool

protected:
    /// What the function or getter gives for the model that the view has, or the default while it has none:
    ///
    ///     OnModel<&Grave::IsTransferring>(context).BindToValue([this](bool isTransferring) { … });
    template <class F> auto OnModel(ListenerContext& context, F) {
        return context.For(*this).On([](const ModelView& view) { return view.Model().Then(F{}); });
    }
    template <auto Getter> auto OnModel(ListenerContext& context) {
        return context.For(*this).On([](const ModelView& view) { return view.Model().Then(Getter); });
    }
    /// The model can still be read. Who leaves slowly calls `Return` at the end of that.
    virtual void OnModelDestroyed(T&) { Return(); }
};
template <class T> TEMPLATE_MEMBERS(ModelView<T>)

} // namespace Game::Client::Engine::Fight::MatchView
