/*
 * Gives team members lasting places, so that the others don't jump about when somebody comes or
 * goes, and switches the player's readiness. Place works on _places and shows a sorted copy of it.
 */
#include "Game/Client/UI/Models/Teams/TeamModel.h"

namespace Game::Client::UI::Models::Teams {

MEMBERS(TeamMemberModel);
MEMBERS(TeamModel);

void TeamModel::OnInitialize() {
    Core::Rx::Follow([this] { return CurrentTeam() ? CurrentTeam()->Members() : Social::TeamMembers(); },
                     [this](const auto& members) {
                         Place(members, Service->CurrentTeam() ? Service->CurrentTeam()->SlotCount() : 0);
                     })
        .AddTo(CompositeDisposable());
    // The player starts out not ready whenever this model opens.
    Service->SetCurrentPlayerStatus(false);
}

void TeamModel::Place(const Social::TeamMembers& members, int slotCount) {
    const auto isThere = [](const auto& all, const auto& one) {
        return std::ranges::find(all, one) != all.end();
    };
    // When no member is known, it's another team and the places are dealt anew. An empty team
    // counts as such too, which clears them.
    const bool isOther =
        std::ranges::none_of(members, [&](const auto& member) { return isThere(_places, member); });
    if (isOther)
        _places.assign(members.begin(),
                       members.begin() + std::min<ptrdiff_t>(slotCount, std::ssize(members)));
    // On 4 slots A, B, C stand as A, B, C, free. If B goes and D comes, it is A, free, C, D.
    // Leavers are cleared before newcomers are placed, so a place freed now can be taken at once.
    _places.resize(static_cast<size_t>(slotCount));
    for (auto& place : _places)
        if (place && !isThere(members, place)) place = nullptr;
    for (const auto& member : members) {
        const auto free = std::ranges::find(_places.rbegin(), _places.rend(), nullptr);
        if (!isThere(_places, member) && free != _places.rend()) *free = member;
    }
    auto shown = _places;
    // The player sorts as 0, others as 1 and free places as 3. If C is the player, A, free, C, D
    // is shown as C, A, D, free.
    std::ranges::stable_sort(shown, {}, [](const auto& member) {
        return !member ? 3 : member->IsCurrent() ? 0 : 1;
    });
    Members.Match(shown);
    for (const auto& member : Members.Items())
        member->HideMenus = Guard([this] {
            for (const auto& each : Members.Items()) each->SetIsMenuActivated(false);
        });
}

void TeamModel::GoToBattleToggle() {
    if (CurrentTeam())
        Service->SetCurrentPlayerStatus(CurrentTeam()->CurrentMemberStatus() != TeamMemberStatus::Ready);
}

void TeamModel::SetStatusOffTeamScreen() {
    if (CurrentTeam() && CurrentTeam()->CurrentMemberStatus() == TeamMemberStatus::Ready)
        Service->SetCurrentPlayerStatus(false);
}

} // namespace Game::Client::UI::Models::Teams
