/*
 * Answers two requests: to use a code, and to collect the gift for an invited guest. A typed word
 * is first sought among the fixed gift codes, each good once per player. Any other word is taken
 * for an invitation, whose guest is paid at once, while the host only gets an entry in
 * OwnCodeActivations. The second request pays the host for that entry later. Profiles are changed
 * inside ChangePlayer, and the replies are filled from within it.
 */
#include "Core/Base/Ascii.h"
#include "Core/Chron/ExtensionsDateTime.h"
#include "Core/Chron/PreciseDateTime.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "tools/GameService/Rewards/Gifts.h"
#include "tools/GameService/Service.h"
#include "tools/GameService/Social/Neighbours.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using Game::Common::Entities::ReferralBonuses::ReferralBonusActivationEntry;

namespace {

struct Gift {
    int StuffId, Amount; // a thing of the definitions
};
constexpr Gift InvitationGift{100001, 50};

struct GiftCode {
    std::string_view Word;
    GameService::Gift Gift;
};
constexpr GiftCode GiftCodes[] = {{"MURBLE", {100001, 50}}, {"HEROES", {1500000, 5}}};

ActivateBonusCodeStatus UseGiftCode(Player& player, const GiftCode& code, RewardList& rewards) {
    auto& used = player.Profile.PromoCodes;
    // The place in the table is the mark kept in the profile: MURBLE is 1, HEROES is 2. So the
    // code must be an element of GiftCodes itself, not a copy, and new codes belong at the end, or
    // old marks would point at other words.
    const int id = static_cast<int>(&code - GiftCodes) + 1;
    if (std::ranges::find(used, id) != used.end()) return ActivateBonusCodeStatus::AlreadyActivated;
    used.push_back(id);
    rewards = Give(player, code.Gift.StuffId, code.Gift.Amount);
    return ActivateBonusCodeStatus::Success;
}

/// False when enough others have come by his code this week. Who comes again is counted once.
bool CountGuest(Player& host, int64_t guest) {
    auto& guests = host.Profile.ReferralBonus->OwnCodeActivations;
    const auto now = Core::PreciseDateTime::Now();
    const auto monday = Core::StartOfWeek(now);
    // A known guest passes before the week is counted, so a full week never turns him away, and
    // his first CreatedAt stays.
    if (guests.Contains(guest)) return true;
    const auto isOfThisWeek = [&](const auto& known) { return known.second->CreatedAt >= monday; };
    if (std::ranges::count_if(guests, isOfThisWeek) >= InvitationsPerWeek) return false;
    guests[guest] = ReferralBonusActivationEntry{.CreatedAt = now};
    return true;
}

/// The guest gets his gift at once. The gift of whoever has invited him waits on the page of invitations,
/// however long he is away.
ActivateBonusCodeStatus AcceptInvitation(GameService::Service& service, Player& guest,
                                         const std::string& code, RewardList& rewards) {
    if (code == CodeOf(guest.Profile.Id)) return ActivateBonusCodeStatus::NotExists;
    Player* host = nullptr;
    service.Players.Each([&](Player& player) {
        if (code == CodeOf(player.Profile.Id)) host = &player;
    });
    const auto isOf = [&](const Neighbour& neighbour) { return code == CodeOf(neighbour.Id); };
    // Neighbours have codes too but no profile to count the guest in, so their invitations have no
    // weekly limit.
    if (!host && std::ranges::none_of(People, isOf)) return ActivateBonusCodeStatus::NotExists;
    if (guest.Profile.ReferralBonus->IsOtherCodeActivated) return ActivateBonusCodeStatus::AlreadyActivated;
    if (host) {
        // The host is asked before the guest is touched. If his week is full, the guest keeps
        // IsOtherCodeActivated unset and may still use another code.
        bool isCounted = false;
        service.ChangePlayer(*host,
                             [&](Player& player) { isCounted = CountGuest(player, guest.Profile.Id); });
        if (!isCounted) return ActivateBonusCodeStatus::CountExceeded;
    }
    service.ChangePlayer(guest, [&](Player& player) {
        player.Profile.ReferralBonus->IsOtherCodeActivated = true;
        rewards = Give(player, InvitationGift.StuffId, InvitationGift.Amount);
    });
    return ActivateBonusCodeStatus::Success;
}

} // namespace

void AddCodeAnswers(GameService::Service& service) {
    service.On<ActivateBonusCodeC2S>([&service](Connection& client, const ActivateBonusCodeC2S& request) {
        ActivateBonusCodeS2C reply;
        const auto word = Core::ToUpper(request.Code.String());
        // The search ends at the element itself, as UseGiftCode needs it. The word is in capitals
        // by now, so "murble" finds MURBLE.
        const auto* code = std::ranges::find(GiftCodes, word, &GiftCode::Word);
        if (code == std::end(GiftCodes))
            reply.Status = AcceptInvitation(service, *client.Player, word, reply.Rewards);
        else
            service.ChangePlayer(*client.Player, [&](Player& player) {
                reply.Status = UseGiftCode(player, *code, reply.Rewards);
            });
        return reply;
    });
    service.On<ClaimReferralRewardC2S>([&service](Connection& client, const ClaimReferralRewardC2S& request) {
        ClaimReferralRewardS2C reply;
        service.ChangePlayer(*client.Player, [&](Player& player) {
            auto& guests = player.Profile.ReferralBonus->OwnCodeActivations;
            const auto guest = guests.find(request.UserId);
            // The exchange marks the gift as received and tells whether it already was, so a
            // second claim leaves with no rewards and the status untouched.
            if (guest == guests.end() || std::exchange(guest->second->IsReceived, true)) return;
            reply.Rewards = Give(player, InvitationGift.StuffId, InvitationGift.Amount);
            reply.Status = StatusCode::Ok;
        });
        return reply;
    });
}

} // namespace Tools::GameService
