#include "Game/Client/Engine/UI/ViewModels/Profile/ProfileViewModels.h"

#include "Game/Client/Engine/App/INativeButtonsHandler.h"

namespace Game::Client::Engine::UI::ViewModels::Profile {

MEMBERS(ProfileFigures);
MEMBERS(ProfileViewModel);
MEMBERS(OtherProfileViewModel);

using Core::Rx::Follow;

static Core::Ref<ShortUserInfoRx> Card(const Client::Social::ShortUserInfo& info) {
    return Core::Make<ShortUserInfoRx>(info);
}

void ProfileFigures::Show(const ProfileStats& stats, int allCharacters, std::string league) {
    SetCharactersCountLabel(fmt::format("{}/{}", stats.Characters, allCharacters));
    SetBattlesCountLabel(std::to_string(stats.Battles));
    SetVictoriesCountLabel(WinRate(stats));
    SetTrophiesCountLabel(std::to_string(stats.Trophies));
    SetLeagueLabel(std::move(league));
}

void ProfileViewModel::OnInitialize() {
    Follow(
        [this] {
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
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

void OtherProfileViewModel::OnInitialize() {
    Follow([this] { return Model->Entry(); },
           [this](const auto& entry) {
               if (!entry) return;
               SetPlayer(Card({.UserId = entry->Id,
                               .UserName = entry->Name,
                               .AvatarId = entry->AvatarId,
                               .NameStyleId = entry->NameStyleId,
                               .CountryCode = entry->CountryCode}));
           })
        .AddTo(CompositeDisposable());
    Follow([this] { return Model->Stats(); },
           [this](const ProfileStats& stats) {
               Figures()->Show(stats, Model->TotalCharactersCount(),
                               Localize(fmt::format("LEAGUE_{}_HEADER", stats.League)));
           })
        .AddTo(CompositeDisposable());
    Follow([this] { return Model->OwnStats(); },
           [this](const ProfileStats& stats) {
               OwnFigures()->Show(stats, Model->TotalCharactersCount(), std::to_string(stats.League + 1));
           })
        .AddTo(CompositeDisposable());
}

std::string OtherProfileViewModel::FriendButtonLabel() const {
    return Localize(Model->IsInviteSent() ? "PROFILE_FRIEND_REQUEST_SENT_BUTTON"
                    : Model->IsFriend()   ? "PROFILE_FRIEND_ADDED_BUTTON"
                                          : "PROFILE_FRIEND_ADD_BUTTON");
}

} // namespace Game::Client::Engine::UI::ViewModels::Profile
