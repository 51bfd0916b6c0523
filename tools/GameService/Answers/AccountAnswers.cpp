#include "Game/Common/Protocol/AccountMessages.h"
#include "tools/GameService/Service.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;

AccountInfoS2C AccountsOf(const Player& player) {
    AccountInfoS2C message;
    message.Accounts = player.Accounts;
    return message;
}

/// A player is known by his program. Accounts lead nobody to him, so several may have the same.
void AddAccountAnswers(GameService::Service& service) {
    service.On<AccountLinkC2S>([&service](Connection& client, const AccountLinkC2S& request) {
        service.ChangePlayer(*client.Player, [&](Player& player) {
            auto& accounts = player.Accounts;
            const auto isSame = [&](const auto& account) {
                return account->AccountType == request.AccountType;
            };
            accounts.erase(std::ranges::remove_if(accounts, isSame).begin(), accounts.end());
            accounts.push_back(AccountInfoEntry{.AccountType = request.AccountType,
                                                .UserId = *request.Parameters.Get("provider_account_id")});
        });
        client.Reply(request, AccountLinkS2C());
        client.Send(AccountsOf(*client.Player));
    });
    service.On<AccountSignInC2S>([](Connection& client, const AccountSignInC2S& request) {
        AccountSignInS2C reply;
        const auto isKnown = [&](const auto& account) { return account->AccountType == request.AccountType; };
        if (std::ranges::any_of(client.Player->Accounts, isKnown)) {
            reply.AccountType = AccountTypeCode::Device;
            reply.Token = request.Token;
        } else {
            reply.Status = AccountOperationResultCode::UserNotExists;
        }
        return reply;
    });
    service.On<AccountDeleteC2S>([&service](Connection& client, const auto&) {
        service.ChangePlayer(*client.Player, [&](Player& player) {
            const auto identity = player.Identity;
            player = NewPlayer(service.Settings, player.Profile.Id);
            player.Identity = identity;
        });
        return AccountDeleteS2C();
    });
}

} // namespace Tools::GameService
