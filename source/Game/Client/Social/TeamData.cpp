/*
 * Keeps the observable picture of teams in step with the data that comes from the server. A
 * TeamData is built from the team's description and its slots and then follows single changes:
 * joining and leaving replace the whole member list, while a new leader only changes flags on the
 * members. Answers about the player himself are found by looking up his id in that list. A
 * HistoryTeamData is filled in separate parts instead.
 */
#include "Game/Client/Social/TeamData.h"

namespace Game::Client::Social {

MEMBERS(TeamMemberData);
MEMBERS(TeamData);
MEMBERS(HistoryTeamData);

// Taken by value because the two Fix calls change it; they have to run before the ids are copied
// out.
void TeamMemberData::Update(ShortUserInfo info) {
    info.FixAvatarId();
    info.FixNameStyleId();
    SetId(info.UserId);
    SetName(info.UserName);
    SetNameStyleId(info.NameStyleId);
    SetAvatarId(info.AvatarId);
    SetCountryCode(info.CountryCode);
}

void TeamMemberData::Update(const UserProfileBattleEntry& profile) {
    SetName(profile.Name.String());
    SetNameStyleId(profile.NameStyleId);
    SetCharacterId(profile.CharacterId);
    // The profile counts levels from 0, so a stored 4 is shown as 5. The entry must have its
    // Character.
    SetLevel(profile.Character->Level + 1);
    SetDescriptor(PlayerDescriptor::FromUserProfileEntry(profile));
}

TeamData::TeamData(const TeamInfo& info, const Core::List<Core::Box<TeamMemberInfo>>& slots,
                   int64_t currentUserId)
    : _teamId(info.TeamId)
    , _teamCode(info.TeamCode)
    , _slotCount(info.SlotCount)
    , _currentUserId(currentUserId) {
    // The leader has to be known before the loop below, because Add compares each new member with
    // LeaderId.
    PutLeaderId(info.LeaderId);
    PutGameMode(info.GameMode);
    PutFlags(info.ConfigFlags);
    // Slots may be empty: three slots with one empty give two members.
    for (const auto& slot : slots)
        if (slot) Add(*slot);
}

int TeamData::MembersReady() const {
    return static_cast<int>(std::ranges::count_if(
        Members(), [](const auto& member) { return member->MemberStatus() == TeamMemberStatus::Ready; }));
}

bool TeamData::CurrentMemberIsLeader() const {
    const auto current = Current();
    return current && current->IsLeader();
}

TeamMemberStatus TeamData::CurrentMemberStatus() const {
    // Without the player in the list there is no status to read, and he counts as not ready.
    const auto current = Current();
    return current ? current->MemberStatus() : TeamMemberStatus::NotReady;
}

Core::Ref<TeamMemberData> TeamData::Find(int64_t userId) const {
    const auto& members = Members();
    const auto found = std::ranges::find(members, userId, [](const auto& member) { return member->Id(); });
    return found != members.end() ? *found : nullptr;
}

void TeamData::Add(const TeamMemberInfo& info) {
    const auto member = Core::Make<TeamMemberData>();
    // Both updates write the name and its style, so the short info, coming second, wins. It alone
    // sets the id, which the two comparisons below need.
    member->Update(*info.Profile);
    member->Update(*info.ShortInfo);
    member->SetMemberStatus(info.Status);
    member->SetIsLeader(member->Id() == LeaderId());
    member->SetIsCurrent(member->Id() == _currentUserId);
    auto members = Members_;
    members.push_back(member);
    SetMembers(std::move(members));
}

void TeamData::Remove(int64_t userId) {
    auto members = Members_;
    // An unknown id removes nobody.
    std::erase_if(members, [&](const auto& member) { return member->Id() == userId; });
    SetMembers(std::move(members));
}

void TeamData::ChangeLeader(int64_t leaderId) {
    SetLeaderId(leaderId);
    // Walks over a copy, since setting a flag may wake observers, and one that changed Members_
    // would break a loop over the list itself.
    for (const auto& member : TeamMembers(Members_)) member->SetIsLeader(member->Id() == leaderId);
}

void HistoryTeamData::Update(const UserTeamHistoryEntryDto& entry) {
    SetTeamId(entry.TeamId);
    SetTeamCode(entry.TeamCode);
    SetSize(entry.Size);
    SetComputedRank(entry.ComputedRank);
}

void HistoryTeamData::Update(Core::Ptr<const TeamStatusInfo> status) {
    SetStatus(status ? status->Status : TeamRuntimeStatus::Empty);
    SetMembersCount(status ? status->MembersCount : 0);
}

void HistoryTeamData::UpdateMembers(const Core::List<Core::Box<ShortUserInfo>>& members,
                                    int64_t currentUserId) {
    TeamMembers updated;
    for (const auto& info : members) {
        if (!info) continue;
        const auto member = Core::Make<TeamMemberData>();
        member->Update(*info);
        // The first entry that is present becomes the leader: of nothing, A and B it is A.
        member->SetIsLeader(updated.empty());
        member->SetIsCurrent(info->UserId == currentUserId);
        updated.push_back(member);
    }
    SetMembers(std::move(updated));
}

} // namespace Game::Client::Social
