#pragma once

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Fight/ActiveNode/Container.h"
#include "Game/Common/Fight/ActiveNode/Dispatcher.h"
#include "Game/Common/Fight/ActiveNode/Domain.h"
#include "Game/Common/Fight/ActiveNode/GameNodes.h"
#include "Game/Common/Fight/ActiveNode/LoopProvider.h"

namespace Game::Common::Fight::inline ActiveNode {

/// One side of a fight: its clock, its entities and what they tell each other. It keeps the memory of every
/// entity until it ends. Its parts, and a `Core::Ref<Base::Rnd>` of its own for each entity, can be asked for
/// by properties.
///
/// Everything runs on the thread that steps the loop; others use LoopProvider.Post.
class RavuVeva {
public:
    /// A tick lasts 1 to 999 ms. With the same seed and the same input a fight goes the same way again.
    RavuVeva(Core::TimeSpan battleTickDuration, Core::Ref<NetPlayerManager> players, Side side,
             std::optional<int64_t> seed = std::nullopt);
    RavuVeva(const RavuVeva&) = delete;
    RavuVeva& operator=(const RavuVeva&) = delete;

    /// Entities point to definitions, which must not go before them.
    const Core::Ref<const Definitions::BaseDataFacade::Generation> Definitions =
        Definitions::BaseDataFacade::Instance().CurrentGeneration();

    ActiveNode::LoopProvider LoopProvider;
    ActiveNode::Container Container;
    ActiveNode::Dispatcher Dispatcher;
    ActiveNode::Domain Domain;
    ActiveNode::GameNodeMemoryAllocationPool GameNodeMemoryAllocationPool;
    RavuvevaGameNodeFactory GameNodeFactory;
};

} // namespace Game::Common::Fight::inline ActiveNode
