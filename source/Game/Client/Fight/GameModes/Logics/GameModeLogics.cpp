/*
 * Keeps two things up to date for modes with collectors: the list of places where living
 * collectors stand, and the highest team score in each participant's results. The rules react to
 * collectors that come and go and to changes of a score. Each change of collectors rebuilds the
 * whole list from the domain instead of patching it.
 */
#include "Game/Client/Fight/GameModes/Logics/GameModeLogics.h"

#include "Game/Client/Fight/Actors/InteractiveObjects/Collectors.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"

namespace Game::Client::Fight::GameModes::Logics {

using Actors::InteractiveObjects::Collector;

MEMBERS(BaseGameModeLogic);
MEMBERS(CoopHotSpotGameModeLogic);
MEMBERS(CoopTrainGameModeLogic);
MEMBERS(DefaultGameModeLogic);
MEMBERS(NewbieCollectVudovazGameModeLogic);
MEMBERS(NewbieKillAssistsGameModeLogic);
MEMBERS(CoopLamaGameModeLogic);
MEMBERS(CollectorGameModeLogic);
MEMBERS(BattleForVudovazGameModeLogic);
MEMBERS(FlagCaptureGameModeLogic);

void CollectorGameModeLogic::Rules(ListenerContext& context) {
    context.For<Collector>().When(LifetimeEventType::Created).Do([this](Collector& collector) {
        FindCollectors(&collector, nullptr);
    });
    context.For<Collector>().When(LifetimeEventType::OnDestroyed).Do([this](Collector& collector) {
        FindCollectors(nullptr, &collector);
    });
    context.For<BattleProfile>()
        .On([](const BattleProfile& profile) { return profile.Team()->Score(); })
        .BindToValueFrom([](BattleProfile& profile, int score) {
            // Only ever raises the value: with 7 stored, a score of 5 leaves 7 and one of 9
            // replaces it. A profile without results is passed over.
            if (const auto results = profile.Results())
                results->SetMaxVudovaz(std::max(results->MaxVudovaz(), score));
        });
    FindCollectors(nullptr, nullptr);
}

void CollectorGameModeLogic::FindCollectors(const Entity* created, const Entity* destroyed) {
    Core::List<Common::Base::Vector2> positions = Core::New;
    const auto add = [&](const Collector& collector) {
        // A collector that is being destroyed may still be in the domain, so it is left out by its
        // address.
        if (&collector != destroyed && !collector.IsDead()) positions.push_back(collector.Position());
    };
    for (const auto collector : Node.RavuVeva->Domain.All<Collector>()) {
        add(*collector);
        // The domain may list the new collector already. Clearing the pointer keeps it from being
        // added twice.
        if (collector.ToEntity() == created) created = nullptr;
    }
    if (created) add(dynamic_cast<const Collector&>(*created));
    SetCollectorPositions(std::move(positions));
}

} // namespace Game::Client::Fight::GameModes::Logics
