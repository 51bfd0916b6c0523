/*
 * Looks the running platform up in a fixed table and lets the row it finds decide what happens. At
 * initialization the row names the account whose connection is from then on mirrored in
 * IsPlatformAccountLinked. LinkAccount reads the same row together with that flag, and either
 * hands a request to the link provider or does no more than lower the flag.
 */
#include "Game/Client/UI/Models/AccountLink/AccountLinkModel.h"

namespace Game::Client::UI::Models::AccountLink {

MEMBERS(AccountLinkModel);

using Account::SocialProviderType;
using Common::Protocol::PlatformCode;

namespace {

struct PlatformAccount {
    PlatformCode Platform;
    SocialProviderType Provider;
    bool HasAccount; // of a kind that the server knows
    bool IsLetGo;    // by a call for a linked one
};

// A platform without a row is refused by both methods. The row for Unknown lets LinkAccount go on,
// but ends OnInitialize early, as it has no account to follow.
constexpr PlatformAccount PlatformAccounts[] = {
    {PlatformCode::MobileApple, SocialProviderType::GameCenter, true, false},
    {PlatformCode::MobileAndroid, SocialProviderType::PlayGamesPlatform, true, true},
    {PlatformCode::Standalone, SocialProviderType::PlayGamesPlatform, true, false}, // he has only one
    {PlatformCode::Unknown, SocialProviderType::Unknown, false, true},              // while developing
};

const PlatformAccount* Find(PlatformCode platform) {
    const auto* found = std::ranges::find(PlatformAccounts, platform, &PlatformAccount::Platform);
    return found != std::end(PlatformAccounts) ? found : nullptr;
}

} // namespace

void AccountLinkModel::OnInitialize() {
    const auto* platform = Find(Identity->Platform());
    if (!platform || !platform->HasAccount) return Log().Warn("Platform: {0}", Identity->Platform());
    const auto account = Accounts->GetUserAccountInfo(Account::ToAccount(platform->Provider));
    if (!account) return;
    Core::Rx::Follow([account] { return account->IsConnected(); },
                     [this](bool isConnected) { SetIsPlatformAccountLinked(isConnected); })
        .AddTo(CompositeDisposable());
}

void AccountLinkModel::LinkAccount(Auth::IAccountLinkProvider::FnChangeUser fnChangeUser) {
    const auto* platform = Find(Identity->Platform());
    if (!platform) return Log().Error("Error connect. Platform {0} not supported.", Identity->Platform());
    // Lowering the flag sends nothing to the provider. On MobileAndroid a linked account therefore
    // takes two calls to link anew, while on MobileApple a call for a linked one changes nothing.
    if (!IsPlatformAccountLinked())
        _links->Link(platform->Provider, std::move(fnChangeUser));
    else if (platform->IsLetGo)
        SetIsPlatformAccountLinked(false);
}

} // namespace Game::Client::UI::Models::AccountLink
