/*
 * Keeps books on the murbles of a running fight, so that a test can compare what is there with
 * what came in. Rules subscribes listeners that add to running totals, while Held and Taken add up
 * their sums afresh from the fight at each call. Two of the listeners work as a pair: the one on
 * players records the last gain, and the one on activatable objects reads it to decide whether a
 * well has paid out.
 */
#include "tests/tools/GameService/Ledger.h"

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"
#include "Game/Server/Fight/Actors/Activatables/Activators.h"

namespace Tools::GameService {

MEMBERS(Ledger);

using Game::Common::Definitions::Enums::ArenaResourceType;
using Game::Common::Definitions::Models::Level::Activatable::Logic::LogicConfigCollectVudovaz;
using Game::Server::Fight::Actors::Activatables::ActivatableObject;
using Game::Server::Fight::Actors::InteractiveObjects::Grave;
using Game::Server::Fight::Counters::GameActivityCounter;
using Game::Server::Fight::MatchLogic::ActivityTracker;
using Participant = Game::Server::Fight::Actors::Player;

void Ledger::Rules(ListenerContext& context) {
    context.For<ActivityTracker>()
        .On([](const ActivityTracker& tracker) { return tracker.ScoreChanged(); })
        .Called([this](const SignalParameters::ActivityRewardParameters& reward) {
            Rewarded += reward.RewardValue;
        });
    context.For<ActivityTracker>()
        .On([](const ActivityTracker& tracker) { return tracker.PlayerDead(); })
        .Called([this](const SignalParameters::PlayerDeadParameters&) { ++Deaths; });
    context.For<Grave>().When(LifetimeEventType::OnDestroyed).Do([this](Grave& grave) {
        LostWithGraves += grave.ResourceAmount();
    });
    context.For<Participant>()
        .On([](const Participant& player) { return player.Vudovaz(); })
        .BindToValueFrom([this](Participant& player, int murbles) {
            // The old count is swapped for the new one, and the difference is the gain: from 5 to
            // 8 records 3, from 8 to 0 records -8. A player not yet in the map starts from 0.
            const auto id = player.PlayerNetId();
            _lastGain = {id, murbles - std::exchange(_carried[id], murbles)};
        });
    context.For<ActivatableObject>()
        .On([](const ActivatableObject& object) { return object.StateIndex(); })
        .BindToValueFrom([this](ActivatableObject& object, int index) {
            // State 0 has no state before it, and index - 1 below would be out of range.
            if (index < 1) return;
            const auto& left = object.Config().States[static_cast<size_t>(index) - 1]->Logic;
            const auto well = left.As<LogicConfigCollectVudovaz>();
            // Leaving the well's state is not enough: the last gain must be of the same player and
            // the same amount.
            if (well && _lastGain == std::pair(object.ActivatedByNetId, well->Amount)) Drawn += well->Amount;
        });
}

int Ledger::Held() const {
    int held = 0;
    for (const auto player : GetAll<Participant>(*this))
        held += player->Vudovaz() + player->Profile()->Results()->TransferredVudovaz();
    for (const auto grave : GetAll<Grave>(*this)) held += grave->ResourceAmount();
    return held;
}

int Ledger::Taken() const {
    auto& counter = GetSingleton<GameActivityCounter>(*this);
    int taken = 0;
    for (const auto player : GetAll<Participant>(*this)) {
        const auto& resources = counter.Of(player->PlayerNetId()).CollectedResources;
        // A player without an entry for murbles adds nothing.
        if (const auto murbles = resources.Get(ArenaResourceType::Vudovaz)) taken += *murbles;
    }
    return taken;
}

} // namespace Tools::GameService
