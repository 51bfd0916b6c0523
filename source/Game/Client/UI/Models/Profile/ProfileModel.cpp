/*
 * Gathers the figures of a profile, the player's own or somebody else's, into one ProfileStats
 * form. His own come from the local profile. Another's are requested from the server by SetUser,
 * and until they arrive Stats gives zeros. Both kinds of profile share a badges sub-model that the
 * base class creates on initialization.
 */
#include "Game/Client/UI/Models/Profile/ProfileModel.h"

#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

namespace Game::Client::UI::Models::Profile {

MEMBERS(ProfileModelBase);
MEMBERS(ProfileModel);
MEMBERS(OtherProfileModel);

using UserProfile::ResourceType;

std::string WinRate(const ProfileStats& stats) {
    // Avoids a division by zero, and gives a plain "0%" where the format would say "0.0%". One
    // victory in 3 battles gives "33.3%".
    if (stats.Battles == 0 || stats.Victories == 0) return "0%";
    return fmt::format("{:.1f}%",
                       static_cast<float>(stats.Victories) / static_cast<float>(stats.Battles) * 100);
}

ProfileStats ProfileModelBase::OwnStats() const {
    const auto count = [&](ResourceType type) { return Profile->GetResourceValue(type); };
    const auto& champ = Profile->ProfileChamp();
    return {.Characters = static_cast<int>(Profile->Characters().size()),
            .Battles = count(ResourceType::BattleCount),
            .Victories = count(ResourceType::BattleFirstPlaceCount),
            .Trophies = count(ResourceType::TotalReputationMax),
            .League = champ ? std::min<int>(champ->LeagueMax, Championships->TopLeagueId()) : 0};
}

int ProfileModelBase::TotalCharactersCount() const {
    return static_cast<int>(std::ranges::count_if(_arsenal->Characters(), [](const auto& character) {
        // Hidden characters would make the total one that the player can't see how to reach.
        return !character.second->CharacterDef().IsHiddenInArsenal;
    }));
}

void ProfileModel::OnInitialize() {
    // Must run first: it creates the badges sub-model that the handler below uses.
    ProfileModelBase::OnInitialize();
    Core::Rx::Follow([this] { return Profile->UserBadges(); },
                     [this](const auto& badges) { UserBadges()->UpdateUserBadgesInfo(badges, false); })
        .AddTo(CompositeDisposable());
}

bool ProfileModel::IsNewAvatarsAvailable() const {
    // A single unseen avatar among those owned is enough, whatever its class.
    return std::ranges::any_of(Profile->AvatarIds(), [this](int id) {
        return !_seen->WasSeen(SeenEntities::SeenCategory::AvatarItem, id);
    });
}

ProfileStats OtherProfileModel::Stats() const {
    // The screen can read the figures before the answer has come.
    if (!Entry()) return {};
    const auto& entry = *Entry();
    return {.Characters = entry.UnlockedCharacters,
            .Battles = entry.BattleCount,
            .Victories = entry.BattleWinCount,
            .Trophies = entry.TotalReputationMax,
            .League = std::min(entry.MaxChampLeague, Championships->TopLeagueId())};
}

void OtherProfileModel::SetUser(int64_t userId) {
    SetUserId(userId);
    // Known from the friends service at once, without waiting for the profile.
    SetIsInviteSent(_friends->GetUserState(userId).IsInvited);
    _profiles->GetPlayerProfileInfo(userId)
        .Subscribe(
            [this](const auto& answer) {
                // A bad status, an answer without a profile and a failed request end alike: the
                // model disposes itself.
                if (answer->Status != Common::Protocol::StatusCode::Ok || !answer->Profile)
                    return SafeDispose();
                SetEntry(answer->Profile);
                UserBadges()->UpdateUserBadgesInfo(answer->Profile->Badges, false);
            },
            [this](const std::exception_ptr&) { SafeDispose(); })
        .AddTo(CompositeDisposable());
}

void OtherProfileModel::InviteFriend() {
    // Set before the invite is sent and not taken back here, so the screen reacts at once.
    SetIsInviteSent(true);
    _friends->SendInvite(UserId());
}

} // namespace Game::Client::UI::Models::Profile
