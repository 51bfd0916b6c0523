#pragma once

#include "tools/GameService/Players/Player.h"

/// What the shop has for one player alone: gifts, offers for a while, and the time for which he is a VIP.
namespace Tools::GameService {

using Game::Common::Entities::Profile::UserProfileEntry;

class Service;
void AddShopAnswers(Service& service);

/// On the page of looks; others can't buy them.
constexpr int PersonalGoods[] = {33, 34};

/// True when he may see all videos again.
bool RenewVideos(UserProfileEntry& user, Core::DateTime now);
/// Gifts and videos come anew, and licences run out. True when something has.
bool LetTimePass(Player& player, Core::DateTime now);
/// That and more has happened while he was away: offers have run out.
void GreetInShop(Player& player, Core::DateTime now);

/// False when he has taken it, or isn't a VIP.
bool TakeGift(UserProfileEntry& user, int goodId);

/// The time is added to what is left, and the new plan takes the place of the old one.
void AddLicence(UserProfileEntry& user, int licenceId, Core::DateTime now);

constexpr int FirstOffer = 60;
/// It begins at once, for a day.
void GiveOffer(UserProfileEntry& user, int goodId);
/// His first ones, of those that are for him.
void AwaitOffers(UserProfileEntry& user, Core::DateTime begin);
/// Who has changed may fit others now, and need some no more.
void RenewOffers(Player& player, Core::DateTime now);
/// That may bring him some.
void RememberForOffers(Player& player, OfferConditions::EventKind kind, int id, int value = 0);
/// He has bought them or turned them down. Others follow in a minute. One that runs out stays until he leaves
/// the shop, which turns it down: it can still be bought.
void CloseOffers(Player& player, const Core::List<int>& goodIds, Core::DateTime now);
/// Those that are due. True when there is one.
bool BeginOffers(Player& player, Core::DateTime now);

} // namespace Tools::GameService
