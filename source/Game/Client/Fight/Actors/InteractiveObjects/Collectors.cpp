#include "Game/Client/Fight/Actors/InteractiveObjects/Collectors.h"

#include "Game/Common/Fight/ActiveNode/ListenerContext.h"

namespace Game::Client::Fight::Actors::InteractiveObjects {

MEMBERS(Collector);
MEMBERS(HotSpotCollector);
MEMBERS(PushedCollector);
MEMBERS(PushedCollectorCheckpoint);
MEMBERS(PulledCollector);
MEMBERS(PulledCollectorGoalZone);

namespace {

/// What the level says of the object with that id; 0 stands for none unless the level has it.
template <class T> Core::Ptr<const T> Find(const Core::List<Core::Box<T>>& infos, int id) {
    for (const auto& info : infos)
        if (info && info->Id == id) return &*info;
    if (id)
        Core::Fail(Core::ErrorKind::KeyNotFound, "The level has no {0} {1}", Core::ShortTypeName<T>(), id);
    return nullptr;
}

} // namespace

Core::Ptr<const Level::CollectorInfo> Collector::CollectorInfo() const {
    return Find(MatchStaticParameters()->GetInteractiveObjectSettings().Collectors, CollectorInfoId());
}

float Collector::Progress() const {
    const auto capacity = CollectorInfo()->Capacity;
    return capacity ? 1 - static_cast<float>(RemainingCapacity()) / static_cast<float>(capacity) : 1;
}

Core::Ptr<const Level::PushedCollectorInfo> PushedCollector::Info() const {
    return Find(MatchStaticParameters()->GetInteractiveObjectSettings().PushedCollectors, CollectorInfoId());
}

Core::Ptr<const Level::PushedCollectorCheckpointInfo> PushedCollectorCheckpoint::Info() const {
    return Find(MatchStaticParameters()->GetInteractiveObjectSettings().PushedCollectorCheckpoints, InfoId());
}

Core::Ptr<const Level::PulledCollectorInfo> PulledCollector::Info() const {
    return Find(MatchStaticParameters()->GetInteractiveObjectSettings().PulledCollectors, CollectorInfoId());
}

void PulledCollector::Rules(ListenerContext& context) {
    context.For<Player>()
        .On([](const Player& player) {
            const auto team = player.Profile()->Team();
            return player.IsCollectorLead() ? std::optional<int>(team->Id()) : std::nullopt;
        })
        .BindToValueFrom([this](Player&, std::optional<int>) { SetOwnerTeamId(FindOwnerTeam()); });
}

int PulledCollector::FindOwnerTeam() const {
    for (const auto player : Node.RavuVeva->Domain.All<Player>())
        if (const auto team = player->Profile().Then(&BattleProfile::Team); team && player->IsCollectorLead())
            return team->Id();
    return -1;
}

Core::Ptr<const Level::PulledCollectorGoalZoneInfo> PulledCollectorGoalZone::Info() const {
    return Find(MatchStaticParameters()->GetInteractiveObjectSettings().PulledCollectorGoalZones,
                ZoneInfoId());
}

} // namespace Game::Client::Fight::Actors::InteractiveObjects
