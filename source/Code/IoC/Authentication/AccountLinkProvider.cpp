/*
 * Ties the player's game account to a social sign-in through a chain of asynchronous steps. Link
 * signs the player in with the provider, then OnSignedIn compares user ids and either requests the
 * link, ends, or has the player asked which profile to go on with. A yes leads to ChangeUser,
 * which signs in as the other user and, for a device account, disconnects. The steps share one
 * Flow in _flow; Pending is raised with it and lowered by Finish.
 */
#include "Code/IoC/Authentication/AccountLinkProvider.h"

#include "Core/Base/Guard.h"
#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Code::IoC::Authentication {

MEMBERS(AccountLinkProvider);

using namespace Game::Client;
using namespace Game::Common::Protocol;
using Account::SocialProviderType;
using App::AppExceptionCode;
using Auth::AuthenticateProviderType;

// The state of one link and also its identity: callbacks hold it weakly and compare it with _flow
// to learn whether their link is still the current one.
struct AccountLinkProvider::Flow {
    Core::Ref<Auth::Social::ISocialProviderContext> Provider;
    FnChangeUser AskPlayer;
    Core::Ref<Account::UserAccountInfo> Account; // of the present game
    std::string Prefix;                          // of its lines in the log
    Core::Rx::CompositeDisposable Answers;

    AccountTypeCode AccountType() const { return Account->AccountType; }
    Account::IUserAccountContext::Parameters Parameters() const {
        return {{"provider_account_id", Provider->UserId()}};
    }
};

namespace {

// None means that there is no code for this provider; Link then publishes nothing and only logs.
AppExceptionCode SignInFailure(SocialProviderType provider) {
    switch (provider) {
    case SocialProviderType::PlayGamesPlatform: return AppExceptionCode::Auth_AccountLink_AuthFailedPlayGames;
    case SocialProviderType::GameCenter: return AppExceptionCode::Auth_AccountLink_AuthFailedGameCenter;
    case SocialProviderType::Facebook: return AppExceptionCode::Auth_AccountLink_AuthFailedFacebook;
    default: return AppExceptionCode::None;
    }
}

} // namespace

// Binds the call to the flow that is current when Guard is called, so _flow must be set before. If
// link A has ended and B has begun, an answer for A finds its flow expired or unequal to B's. With
// an expired flow, && stops before this is read. The locked reference also keeps the flow and its
// subscriptions alive until the call returns, so a handler may call Finish while it runs.
template <class F> auto AccountLinkProvider::Guard(F call) const {
    return [flow = std::weak_ptr(_flow), this, call = std::move(call)](const auto&... arguments) {
        const auto own = flow.lock();
        if (own && own == _flow) call(arguments...);
    };
}

template <class T, class OnValue>
void AccountLinkProvider::Await(const Core::Rx::Observable<T>& answer, OnValue onValue,
                                std::function<void(std::exception_ptr)> onError) {
    const auto flow = _flow; // an answer that comes at once may end it
    // Take(1) lets a step go on once only, even if the stream brings more values. The subscription
    // is added through the local pointer because _flow may be null by then.
    flow->Answers.Add(answer.Take(1).Subscribe(Guard(std::move(onValue)), Guard(std::move(onError))));
}

// Also called by Reset and Dispose, with or without a link under way. _flow goes first, so a link
// begun by something that reacts to Pending would not be wiped. Whatever a step still needs from
// _flow it must read before this call.
void AccountLinkProvider::Finish() {
    _flow = nullptr;
    SetPending(false);
}

void AccountLinkProvider::Link(SocialProviderType providerType, FnChangeUser fnChangeUser) {
    // One link at a time: a second request is refused, and its fnChangeUser is never called.
    if (Pending()) {
        _log->Error("Link: operation not completed");
        return;
    }
    const auto accountType = ToAccount(providerType);
    const auto prefix = fmt::format("ALP [{}] =>", providerType);
    _log->Info("{0} Link to {1}...", prefix, accountType);
    const auto provider = _socialProviders->GetContext(providerType);
    // Nothing has been set yet at this point, so a plain return will do instead of Finish.
    if (!provider) {
        _log->Error("{0} there is no such provider", prefix);
        return;
    }
    _flow = std::make_shared<Flow>();
    _flow->Provider = provider;
    _flow->AskPlayer = std::move(fnChangeUser);
    _flow->Account = _accounts->GetUserAccountInfo(accountType);
    _flow->Prefix = prefix;
    SetPending(true);

    if (provider->IsAuthenticated()) provider->Deactivate(); // the player may choose another account
    provider->Activate();
    provider->Authenticate(Guard([this] { OnSignedIn(); }), Guard([this, providerType] {
                               // Finish comes last in this handler, as the log line before it
                               // still reads _flow.
                               if (const auto code = SignInFailure(providerType);
                                   code != AppExceptionCode::None)
                                   Publish(Analytics::ErrorOf(code));
                               _log->Error("{0} context provider authenticate error.", _flow->Prefix);
                               Finish();
                           }));
}

void AccountLinkProvider::OnSignedIn() {
    _log->Info("{0} context provider authenticated .", _flow->Prefix);
    // Suppose the account is tied to user "A". Signing in as "A" leaves nothing to do, and signing
    // in as "B" leads to the question of which profile to use. With no user tied yet, the link is
    // requested.
    if (!_flow->Account->IsConnected())
        RequestLink();
    else if (_flow->Account->UserId() == _flow->Provider->UserId())
        Finish();
    else
        AskForOtherUser();
}

void AccountLinkProvider::RequestLink() {
    const auto answer =
        _accounts->LinkWithToken(_flow->AccountType(), _flow->Provider->Token(), _flow->Parameters());
    const auto onAnswer = [this](const Account::LinkResult& result) {
        // This answer brings a profile to offer, so the flow must stay open for the player's
        // decision; hence the return before Finish.
        if (result.Status == AccountOperationResultCode::ErrorAccountLinked) return AskPlayer(result.Profile);
        // Success publishes a code as well, so a published AppExceptionCode does not by itself
        // mean that linking failed.
        if (result.Status == AccountOperationResultCode::NoError)
            Publish(Analytics::ErrorOf(AppExceptionCode::Auth_AccountLink_AccountLinked));
        else
            _log->Error("{0} Link: Error {1}", _flow->Prefix, result.Status);
        Finish();
    };
    Await(answer, onAnswer, [this](std::exception_ptr error) {
        _log->Info("{0} HandleLinkWithTokenError error: {1}", _flow->Prefix, Core::Describe(error));
        Finish();
    });
}

// The account already has a user, so no link is requested. This only fetches the profile behind
// the new sign-in, to show to the player.
void AccountLinkProvider::AskForOtherUser() {
    const auto answer = _accounts->GetUserInfoByAccount(_flow->AccountType(), _flow->Provider->Token());
    Await(
        answer, [this](const auto& profile) { AskPlayer(profile); },
        [this](std::exception_ptr error) {
            _log->Error("GetUserInfo error: " + Core::Describe(error));
            Finish();
        });
}

// Reached from RequestLink, with an account that was not connected, or from AskForOtherUser, with
// one that was; the second argument passes that difference on. A failed question counts as a no,
// and the current profile stays.
void AccountLinkProvider::AskPlayer(const Core::Ref<const UserProfileStatsEntry>& other) {
    const auto onAnswer = [this](bool isWanted) {
        if (isWanted) return ChangeUser();
        _log->Info("{0} HandleChangeUser: use current profile", _flow->Prefix);
        Finish();
    };
    Await(_flow->AskPlayer(other, _flow->Account->IsConnected()), onAnswer, [this](std::exception_ptr error) {
        _log->Error("{0} HandleChangeUser", _flow->Prefix);
        Finish();
    });
}

// On both paths to this step Provider->Token() has already gone out with a request, so the sign-in
// uses a code fetched anew.
void AccountLinkProvider::ChangeUser() {
    _log->Info("{0} HandleChangeUser: GetAnotherServerAuthCode", _flow->Prefix);
    _flow->Provider->GetAnotherServerAuthCode(Guard([this](const std::string& code) {
        const auto answer = _accounts->SignInWithToken(_flow->AccountType(), code, _flow->Parameters());
        Await(
            answer, [this](const Account::SignInResult& result) { OnUserChanged(result); },
            [this](std::exception_ptr error) {
                Finish();
                Publish(Analytics::ErrorOf(AppExceptionCode::Auth_AccountLink_AuthChangeErrorReconnect));
                _log->Error("Reconnect SIGN error: " + Core::Describe(error), error);
                TellThatNobodyChanged();
            });
    }));
}

void AccountLinkProvider::OnUserChanged(const Account::SignInResult& result) {
    // Ends the link before anything else, so Pending is already false when the game disconnects.
    // Nothing below may read _flow.
    Finish();
    if (result.Status != AccountOperationResultCode::NoError) {
        _log->Error("HandleSignInWithToken: Error {0}", result.Status);
        TellThatNobodyChanged();
    } else if (result.AccountType == AccountTypeCode::Device) {
        // The token has to be stored before the disconnect: a device provider created afterwards
        // reads it in its constructor and signs in with it instead of making up a new one.
        _authenticationProviders->Create(AuthenticateProviderType::Device)->SaveToCache(result.Token);
        _log->Info("RESTART !");
        _stateMachine->SetDisconnectState(GameStates::DisconnectCodes::AUTH_CHANGE_ACCOUNT);
    }
}

/// He has agreed to it, and would wait.
void AccountLinkProvider::TellThatNobodyChanged() const {
    using namespace Core::Client::Engine::UI::Extensions;
    // There may be no screens; then the log line written by the caller is the only trace.
    if (_screens)
        WithButton(
            SystemMessage(*_screens, "CHANGE_USER_ACCOUNT_TITLE", "CHANGE_USER_ACCOUNT_MESSAGE_REFUSED"),
            "ERROR_MESSAGEBOX_BUTTON_OK", nullptr, true);
}

} // namespace Code::IoC::Authentication
