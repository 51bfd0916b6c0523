/*
 * Fills the player's own profile screen and that of another player from their models. Both follow
 * the model and turn its data into a player card and a set of figures, so a later change refreshes
 * the screen without a new opening. The other profile shows two sets side by side and marks in
 * each where it beats the other. Clicks copy the id, open further screens or send a friend
 * request.
 */
#include "Game/Client/Engine/UI/ViewModels/Profile/ProfileViewModels.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/App/IEngineAppAdapter.h"
#include "Game/Client/Engine/App/INativeButtonsHandler.h"
#include "Game/Client/Engine/UI/ViewModels/Profile/ChangeAvatarViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Promocode/PromocodeViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Registration/RegistrationViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Profile {

MEMBERS(ProfileFigures);
MEMBERS(ProfileViewModel);
MEMBERS(OtherProfileViewModel);

using Core::Rx::Follow;

// The key under which the preferences remember that the promo code screen was opened. A changed
// key would make it count as unopened for everyone again.
static constexpr const char* PromocodeShown = "ReferalPromocodeShown";

static Core::Ref<ShortUserInfoRx> Card(const Client::Social::ShortUserInfo& info) {
    return Core::Make<ShortUserInfoRx>(info);
}

void ProfileFigures::Show(const ProfileStats& stats, int allCharacters, std::string league) {
    // With 12 of 40 characters this reads "12/40".
    SetCharactersCountLabel(fmt::format("{}/{}", stats.Characters, allCharacters));
    SetBattlesCountLabel(std::to_string(stats.Battles));
    SetVictoriesCountLabel(WinRate(stats));
    SetTrophiesCountLabel(std::to_string(stats.Trophies));
    SetLeagueLabel(std::move(league));
    // Uses the league number as it is, so league 3 takes icon_league_3, although the own figures
    // beside another profile label that league as 4.
    SetLeagueSprite(fmt::format("icon_league_{}", stats.League));
}

// Collects the names of the figures in which the first argument is strictly ahead. A tie is marked
// on neither side, so calling it both ways round marks at most one of the two players for each
// figure. The list is built anew every time, so marks from earlier stats don't linger.
void ProfileFigures::Compare(const ProfileStats& own, const ProfileStats& other) {
    const auto winRate = [](const ProfileStats& stats) {
        // 30 victories in 40 battles give 0.75. Without battles the rate counts as 0, which avoids
        // a division by zero and puts such a player behind anyone who has won.
        return stats.Battles ? static_cast<double>(stats.Victories) / stats.Battles : 0;
    };
    Core::List<std::string> better = Core::New;
    if (own.Characters > other.Characters) better.push_back("CharactersCount");
    if (own.Battles > other.Battles) better.push_back("BattlesCount");
    if (winRate(own) > winRate(other)) better.push_back("VictoriesCount");
    if (own.Trophies > other.Trophies) better.push_back("TrophiesCount");
    if (own.League > other.League) better.push_back("League");
    SetBetter(std::move(better));
}

static void Copy(Core::Container& services, const std::string& code) {
    // Both profiles share this, and the services are resolved at the click, so neither view model
    // has to hold them for it.
    services.Resolve<Client::App::IEngineAppAdapter>()->SetSystemCopyBuffer(code);
    Core::Client::Engine::UI::Extensions::InfoMessage(*services.Resolve<Core::Client::UI::IUIManager>(),
                                                      "MESSAGE_PROFILE_COPIED");
}

void ProfileViewModel::OnInitialize() {
    Follow(
        [this] {
            // All fields of the card are read here, so a change of name, avatar, style or country
            // builds a new card as a whole.
            const auto& profile = *Model->Profile;
            return Client::Social::ShortUserInfo{.UserId = profile.ProfileId(),
                                                 .UserName = profile.Name(),
                                                 .AvatarId = profile.AvatarId(),
                                                 .NameStyleId = profile.NameStyleId(),
                                                 .CountryCode = profile.CountryCode()};
        },
        [this](const auto& info) { SetPlayer(Card(info)); })
        .AddTo(CompositeDisposable());
    Follow([this] { return Model->OwnStats(); },
           [this](const ProfileStats& stats) {
               Figures()->Show(stats, Model->TotalCharactersCount(),
                               Localize(fmt::format("LEAGUE_{}_HEADER", stats.League)));
           })
        .AddTo(CompositeDisposable());
    SetIsPromocodePopupWasShown(_prefs->GetBool(PromocodeShown));
    Publish(Analytics::GameViewEventProfileScreenAppear{.ProfileId = Model->Profile->ProfileId()});
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

void ProfileViewModel::CopyProfileIdClickHandler() {
    Copy(*_services, ProfileIdLabel());
}

void ProfileViewModel::ChangeAvatarClickHandler() {
    Open<ChangeAvatarViewModel>();
}

void ProfileViewModel::ChangeNameClickHandler() {
    Open<Registration::RegistrationViewModel>();
}

void ProfileViewModel::OpenPromoCodeClickHandler() {
    // The preference is written at the first opening only, and the property is set along with it
    // so that the screen needn't read the preference again. The promo code screen opens in either
    // case.
    if (!IsPromocodePopupWasShown()) {
        SetIsPromocodePopupWasShown(true);
        _prefs->SetBool(PromocodeShown, true);
    }
    Open<Promocode::PromocodeViewModel>();
}

void OtherProfileViewModel::OnInitialize() {
    Follow([this] { return Model->Entry(); },
           [this](const auto& entry) {
               // The entry can be empty. Then nothing is published and the card stays as it was.
               if (!entry) return;
               // Published here and not directly in OnInitialize as for the own profile, because
               // the id is known only with the entry.
               Publish(Analytics::GameViewEventProfileScreenAppear{.ProfileId = entry->Id});
               SetPlayer(Card({.UserId = entry->Id,
                               .UserName = entry->Name,
                               .AvatarId = entry->AvatarId,
                               .NameStyleId = entry->NameStyleId,
                               .CountryCode = entry->CountryCode}));
           })
        .AddTo(CompositeDisposable());
    // Both stats are followed as a pair, since each comparison needs the two of them and a change
    // on one side can move a mark on the other.
    Follow([this] { return std::pair(Model->Stats(), Model->OwnStats()); },
           [this](const auto& stats) {
               const auto& [his, own] = stats;
               const int all = Model->TotalCharactersCount();
               Figures()->Show(his, all, Localize(fmt::format("LEAGUE_{}_HEADER", his.League)));
               Figures()->Compare(his, own);
               // Leagues count from 0, so league 0 is labelled "1". The own figures get this bare
               // number where the other player's get the localized league name.
               OwnFigures()->Show(own, all, std::to_string(own.League + 1));
               OwnFigures()->Compare(own, his);
           })
        .AddTo(CompositeDisposable());
}

void OtherProfileViewModel::AddFriendClickHandler() {
    Publish(Analytics::GameViewEventSocialFriendSendRequestButtonClick{
        .Placement = Core::NameOf(Analytics::FriendSendRequestPlacement::UserProfile)});
    Model->InviteFriend();
}

void OtherProfileViewModel::CopyProfileIdClickHandler() {
    Copy(*_services, ProfileIdLabel());
}

std::string OtherProfileViewModel::FriendButtonLabel() const {
    // A sent invite is checked before friendship, so if both hold, the button tells of the
    // request.
    return Localize(Model->IsInviteSent() ? "PROFILE_FRIEND_REQUEST_SENT_BUTTON"
                    : Model->IsFriend()   ? "PROFILE_FRIEND_ADDED_BUTTON"
                                          : "PROFILE_FRIEND_ADD_BUTTON");
}

} // namespace Game::Client::Engine::UI::ViewModels::Profile
