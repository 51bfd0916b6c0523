/*
 * Lets a player tie an outside account to his progress, find who owns one, sign in with it
 * elsewhere and start anew. The handlers that get a token look its owner up through OwnerOf, which
 * turns the token into an id and searches all players for it. Only ids made by ProvenAccount are
 * stored, so a lookup compares digests and not keys. Changes of a player go through ChangePlayer,
 * and a fresh list of accounts follows a successful link.
 */
#include "Core/Io/Digest.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "tools/GameService/Service.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;

AccountInfoS2C AccountsOf(const Player& player) {
    AccountInfoS2C message;
    message.Accounts = player.Accounts;
    return message;
}

/// A code begins with the account's key, and its id is the key's digest: who knows the id alone gets nobody.
Core::Text ProvenAccount(const Core::Text& code) {
    // Without a colon find gives npos, and substr then takes the whole code. "abc:1" and "abc"
    // thus have the same key "abc", while ":1" has an empty one and proves nothing.
    const auto key = std::string_view(code.String()).substr(0, code.String().find(':'));
    if (key.empty()) return {};
    return "desktop-" + Core::Md5InBase64(key);
}

namespace {

/// Whose account it is; null for nobody's.
Player* OwnerOf(GameService::Service& service, AccountTypeCode type, const Core::Text& code) {
    const auto id = ProvenAccount(code);
    if (id.IsNil()) return nullptr;
    Player* owner = nullptr;
    // Each goes on after a hit, so the check for an owner keeps the first one found. Both the type
    // and the id must match.
    service.Players.Each([&](Player& player) {
        const auto isIt = [&](const auto& account) {
            return account->AccountType == type && account->UserId == id;
        };
        if (!owner && std::ranges::any_of(player.Accounts, isIt)) owner = &player;
    });
    return owner;
}

} // namespace

void AddAccountAnswers(GameService::Service& service) {
    service.On<UserInfoC2S>([&service](Connection&, const UserInfoC2S& request) {
        UserInfoS2C reply;
        // Without an owner the reply goes out with no profile, which is how the client learns that
        // the account is free.
        if (const auto* owner = OwnerOf(service, request.AccountType, request.Token))
            reply.Profile = service.CardOf(owner->Profile.Id);
        return reply;
    });
    service.On<AccountLinkC2S>([&service](Connection& client, const AccountLinkC2S& request) {
        const auto* owner = OwnerOf(service, request.AccountType, request.Token);
        // An account of somebody else isn't taken from him: the client is shown whose it is, and
        // nothing changes. If it is the client's own already, it is simply linked again below.
        if (owner && owner != client.Player) {
            AccountLinkS2C reply;
            reply.Status = AccountOperationResultCode::ErrorAccountLinked;
            reply.LinkedProfile = service.CardOf(owner->Profile.Id);
            return client.Reply(request, reply);
        }
        service.ChangePlayer(*client.Player, [&](Player& player) {
            auto& accounts = player.Accounts;
            const auto isSame = [&](const auto& account) {
                return account->AccountType == request.AccountType;
            };
            // The old account of this type goes before the new one is added, so that a player has
            // one of each type at most.
            accounts.erase(std::ranges::remove_if(accounts, isSame).begin(), accounts.end());
            accounts.push_back(
                AccountInfoEntry{.AccountType = request.AccountType, .UserId = ProvenAccount(request.Token)});
        });
        client.Reply(request, AccountLinkS2C());
        client.Send(AccountsOf(*client.Player));
    });
    service.On<AccountSignInC2S>([&service](Connection& client, const AccountSignInC2S& request) {
        AccountSignInS2C reply;
        auto* owner = OwnerOf(service, request.AccountType, request.Token);
        if (!owner) {
            reply.Status = AccountOperationResultCode::UserNotExists;
        } else if (service.IsPlayedElsewhere(client, *owner)) {
            // Two clients mustn't play the same player at once, so no key is made while he is in
            // use by another.
            reply.Status = AccountOperationResultCode::ErrorSign;
        } else {
            reply.AccountType = AccountTypeCode::Device;
            // The client gets a new key of the owner as a device's token, so that it can sign in
            // again as him.
            reply.Token = service.Players.NewKey(*owner);
        }
        return reply;
    });
    service.On<AccountDeleteC2S>([&service](Connection& client, const auto&) {
        // He leaves while the player is still the old one; after the change below his former state
        // is gone.
        service.LeaveTeam(*client.Player);
        service.ChangePlayer(*client.Player, [&](Player& player) {
            // Copies, since the assignment overwrites the player from whom they come. With the
            // same profile id, identity and keys his devices still reach him, but his progress is
            // that of a new player.
            const auto identity = player.Identity;
            const auto keys = player.Keys;
            player = NewPlayer(service.Settings, player.Profile.Id);
            player.Identity = identity;
            player.Keys = keys;
        });
        return AccountDeleteS2C();
    });
}

} // namespace Tools::GameService
