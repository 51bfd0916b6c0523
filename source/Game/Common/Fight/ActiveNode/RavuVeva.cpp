/*
 * Builds one side of a fight and registers its parts as services that entities can ask for. The
 * parts are given references to this object or to each other, and are constructed in the order in
 * which the class declares them, whatever the order of the list below.
 */
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"

#include "Game/Common/Base/Rnd.h"

namespace Game::Common::Fight::inline ActiveNode {

namespace {

Core::TimeSpan Checked(Core::TimeSpan tickDuration) {
    const auto milliseconds = tickDuration.TotalMilliseconds();
    if (milliseconds < 1 || milliseconds >= 1000)
        Core::FailOutOfRange("battleTickDuration", Core::Format("A tick can't last {0} ms", milliseconds));
    return tickDuration;
}

/// An entity gets the same sequence whenever it is made anew under its id.
int SeedFor(const Entity& entity, const Domain& domain) {
    // Added unsigned because that wraps, where a signed overflow is undefined: id -2 with seed 1
    // gives -1.
    return static_cast<int>(static_cast<uint32_t>(entity.Node.Id) + static_cast<uint32_t>(domain.RndSeed));
}

} // namespace

RavuVeva::RavuVeva(Core::TimeSpan battleTickDuration, Core::Ref<NetPlayerManager> players, Side side,
                   std::optional<int64_t> seed)
    : LoopProvider(Checked(battleTickDuration))
    , Container(*this, side)
    , Dispatcher(*this, LoopProvider)
    , Domain(*this, std::move(players), seed)
    , GameNodeFactory(*this) {
    Container.AddService(*this);
    Container.AddService(Container);
    Container.AddService(Dispatcher);
    Container.AddService(Domain);
    Container.AddService(LoopProvider);
    Container.AddService(GameNodeMemoryAllocationPool);
    Container.AddService<IGameNodeFactory>(GameNodeFactory);
    // Each request makes a new generator, seeded by the id that the asking entity has at that
    // moment.
    Container.AddResolver<Core::Ref<Base::Rnd>>(
        [this](Entity& asking) { return Core::Make<Base::Rnd>(SeedFor(asking, Domain)); });
}

} // namespace Game::Common::Fight::inline ActiveNode
