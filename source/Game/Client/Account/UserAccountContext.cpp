/*
 * Turns the game server's account messages into observable state, and account operations into
 * requests whose replies come back as streams. Initialize must run first: it creates the subject
 * that profile lookups share and subscribes to the account lists, from which UpdateAccounts fills
 * the infos. Subscriptions gather in `_subscriptions`, so that Reset can end them together.
 */
#include "Game/Client/Account/UserAccountContext.h"

#include "Core/Base/Guard.h"
#include "Game/Client/Messaging/Extensions.h"

namespace Game::Client::Account {

using namespace Common::Protocol;
using Core::Ref;
using Core::Rx::Observable;
using Core::Rx::RxExtensions;

namespace {

/// A part of a reply, which keeps the reply.
template <class TReply, class T> Ref<const T> Part(const Ref<const TReply>& reply, const Core::Box<T>& box) {
    return box ? Ref<const T>(reply, box.Get().Get()) : nullptr;
}

template <class TRequest>
TRequest RequestOf(AccountTypeCode accountType, const std::string& token,
                   const IUserAccountContext::Parameters& parameters = {}) {
    TRequest request;
    request.AccountType = accountType;
    request.Token = token;
    // Requests without such a member compile too; parameters given for them are ignored.
    if constexpr (requires { request.Parameters; }) request.Parameters = parameters;
    return request;
}

} // namespace

MEMBERS(UserAccountInfo);
MEMBERS(UserAccountContext);

void UserAccountContext::Initialize() {
    // Starting afresh lets Initialize be called again without a second subscription to the account
    // lists.
    Reset();
    _userInfos = RxExtensions::CreateSubject<Ref<const UserProfileStatsEntry>>();
    // Holds until the first account list says otherwise.
    SetIsAnonymous(true);
    _subscriptions.Add(
        _gameServerApi->Subscribe<AccountInfoS2C>([this](const auto& message) { UpdateAccounts(*message); }));
}

// Infos handed out earlier get no more updates after this, as the next request for the same type
// makes a new object. Until Initialize runs again, GetUserInfoByAccount gives an error.
void UserAccountContext::Reset() {
    _accounts.clear();
    // The member is null before the subject is disposed, so code that runs during the disposal
    // finds no half-closed stream here.
    if (_userInfos) std::exchange(_userInfos, nullptr)->Dispose();
    _subscriptions.Clear();
}

// Makes the info on first request, not connected, so callers may take it before the server has
// sent anything. Later lists update that same object.
Ref<UserAccountInfo> UserAccountContext::GetUserAccountInfo(AccountTypeCode accountType) {
    auto& info = _accounts[accountType];
    if (!info) info = Core::Make<UserAccountInfo>(accountType);
    return info;
}

void UserAccountContext::UpdateAccounts(const AccountInfoS2C& message) {
    SetDateFromStart(message.DateFromStart);
    _analytics->Properties().Set(Analytics::SharedProperty::DaysFromStart, message.DateFromStart);
    // The list is merged in: an account that it leaves out keeps its former state. To disconnect
    // one, the server must send it with an empty user id.
    for (const auto& entry : message.Accounts) {
        if (!entry) continue;
        const auto info = GetUserAccountInfo(entry->AccountType);
        info->SetUserId(entry->UserId);
        info->SetIsConnected(!entry->UserId.empty());
        _log->Info("Update [{0}] IsConnected:{1}", info->AccountType, info->IsConnected());
    }
    using enum AccountTypeCode;
    // Judged after the loop, from the stored infos and not from the message alone. Only these
    // three kinds count: a player with just another kind connected stays anonymous.
    SetIsAnonymous(std::ranges::none_of(std::array{Facebook, SocialApple, SocialGoogle},
                                        [&](auto type) { return GetUserAccountInfo(type)->IsConnected(); }));
}

Observable<SignInResult> UserAccountContext::SignInWithToken(AccountTypeCode accountType,
                                                             const std::string& token,
                                                             const Parameters& parameters) {
    return Messaging::Send(
        _gameServerApi->Request(RequestOf<AccountSignInC2S>(accountType, token, parameters)),
        [](const auto& reply) {
            return SignInResult{reply->AccountType, reply->Status, reply->Token};
        },
        &_subscriptions);
}

Observable<LinkResult> UserAccountContext::LinkWithToken(AccountTypeCode accountType,
                                                         const std::string& token,
                                                         const Parameters& parameters) {
    return Messaging::Send(
        _gameServerApi->Request(RequestOf<AccountLinkC2S>(accountType, token, parameters)),
        [](const auto& reply) {
            // The profile shares ownership of the reply, so it stays valid after the reply itself
            // is let go; without a linked profile it is null.
            return LinkResult{reply->Status, Part(reply, reply->LinkedProfile)};
        },
        &_subscriptions);
}

Observable<Ref<const UserProfileStatsEntry>>
UserAccountContext::GetUserInfoByAccount(AccountTypeCode code, const std::string& token) {
    // The missing set-up is reported through the stream and not thrown, so callers need to handle
    // errors in one place only.
    if (!_userInfos) {
        const auto failed = RxExtensions::CreateSubject<Ref<const UserProfileStatsEntry>>();
        failed->OnError(std::make_exception_ptr(
            Core::Error(Core::ErrorKind::InvalidOperation, "The accounts are not initialized")));
        return Observable<Ref<const UserProfileStatsEntry>>(failed);
    }
    // The request goes out at the call, not when somebody subscribes to the result. Each answer
    // reaches every subscriber of the shared subject, whoever asked.
    _subscriptions.Add(
        _gameServerApi->Request(RequestOf<UserInfoC2S>(code, token))
            .SetBlocking(true)
            .Send([this](const auto& reply) { _userInfos->OnNext(Part(reply, reply->Profile)); },
                  [this](const std::exception_ptr& error) {
                      _log->Error("GetUserInfo error: {0}", Core::Describe(error));
                      // A null value and not OnError, which by the Rx rules would end the shared
                      // stream for all callers and for later lookups.
                      _userInfos->OnNext(nullptr);
                  }));
    return Observable<Ref<const UserProfileStatsEntry>>(_userInfos);
}

// Any status but NoError gives false; a request that fails altogether is not turned into false
// here.
Observable<bool> UserAccountContext::DeleteAccount() {
    return Messaging::Send(
        _gameServerApi->Request(AccountDeleteC2S()).SetBlocking(true),
        [](const auto& reply) { return reply->Status == AccountOperationResultCode::NoError; },
        &_subscriptions);
}

} // namespace Game::Client::Account
