/*
 * Tests what a client asks for before a handler sees it, and builds the refusing reply where the
 * player has no right to it. One static table ties the record of a request type to a test and to a
 * function that writes the refusal code. RefusalFor unwraps the message, looks up the rule by the
 * record's address and runs the test on the player's profile and the service, which the tests see
 * only through const references. Null means that the message may go on, and a request without a
 * rule gets the same answer.
 */
#include "tools/GameService/Answers/Requests.h"

#include "Core/Records/Untyped.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/CharacterModelCollection.h"
#include "Game/Common/Definitions/InventorySharedModel.h"
#include "Game/Common/Definitions/ShopSharedModel.h"
#include "Game/Common/Helpers/LicenceData.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/GameModeMessages.h"
#include "Game/Common/Protocol/InventoryMessages.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tools/GameService/Matches/ModeSlots.h"
#include "tools/GameService/Matches/Pay.h"
#include "tools/GameService/Rewards/Shop.h"
#include "tools/GameService/Service.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using namespace Game::Common::Protocol::Service;
using Game::Common::Definitions::BaseDataFacade;

namespace {

// Only references, put together by RefusalFor for a single test, so a rule must not keep it beyond
// the call. User is the profile of that same Player.
struct Asker {
    const GameService::Service& Service;
    const GameService::Player& Player;
    const UserProfileEntry& User;
};

// Erases the types so that rules for unlike requests fit into one vector. Both void pointers must
// then point to exactly what Request stands for: IsSound gets that request, Refuse the response
// that belongs to it. Nothing checks the casts at run time; finding the rule by its record is what
// makes them valid.
struct Rule {
    const Core::RecordInfo* Request;
    std::function<bool(const Asker& asker, const void* request)> IsSound;
    std::function<void(void* reply)> Refuse;
};

/// Only requests that pass this test go on.
template <class TRequest> Rule Only(bool (*isSound)(const Asker&, const TRequest&)) {
    // The address of the record is the key, compared as a pointer and not by content. The test is
    // a plain function pointer, so the lambdas of the table can't capture anything, and whatever
    // they need has to come through Asker.
    return {.Request = &TRequest::RecordOf_(),
            .IsSound =
                [isSound](const Asker& asker, const void* request) {
                    return isSound(asker, *static_cast<const TRequest*>(request));
                },
            .Refuse = [](void*) {}}; // the reply has no code
}

/// Others get that code in that place.
template <class TRequest, class TCode>
Rule Only(bool (*isSound)(const Asker&, const TRequest&), TCode TRequest::Response::*place, TCode code) {
    // Takes the rule without a code and replaces only its Refuse. As the place is a member pointer
    // into TRequest::Response, a field of another reply or a code of another type doesn't compile.
    auto rule = Only<TRequest>(isSound);
    rule.Refuse = [place, code](void* reply) {
        static_cast<typename TRequest::Response*>(reply)->*place = code;
    };
    return rule;
}

/// An avatar or a name style: everybody's, his own, or of a pass that he has.
template <class Definitions>
bool MayShow(const UserProfileEntry& user, const Definitions& definitions, const Core::List<int>& owned,
             int id) {
    using Game::Common::Definitions::Enums::LicenceFlags;
    using Game::Common::Helpers::LicenceData;
    const auto def = definitions.Get(id);
    // An id without a definition is refused here, before its class is read.
    if (!def) return false;
    using Class = std::remove_cvref_t<decltype(def->Class)>;
    // One ground is enough. The list of owned ids can be nil, so that is asked before it is
    // searched. Any entry in BpPremiums counts as having the MurblePass, while the VipPass is
    // looked up in the licences.
    return Core::HasAny(def->Class, Class::Free) ||
           (!owned.IsNil() && std::ranges::find(owned, id) != owned.end()) ||
           (Core::HasAny(def->Class, Class::MurblePass) && !user.BpPremiums.empty()) ||
           (Core::HasAny(def->Class, Class::VipPass) &&
            LicenceData{user.Licences}.HasLicence(LicenceFlags::RoleVipPass));
}

/// What a hero came with he may always take.
bool MayWear(const UserProfileEntry& user, int characterId, InventoryItemType slot, int itemId) {
    const auto& definitions = BaseDataFacade::Instance();
    const auto character = user.Characters.find(characterId);
    const auto item = definitions.InventoryModel().InventoryItems().Get(itemId);
    // Ends the check early because the lines below dereference both character and item. Comparing
    // the item's own type with the slot keeps a client from putting an item into a slot of another
    // kind.
    if (character == user.Characters.end() || !item || item->ItemType() != slot || !WornIn(slot))
        return false;
    const auto& model = definitions.CharacterModels()[characterId];
    // Comes before the tests of ownership, level and wearers, so a default item needs no entry in
    // CustomizationItems.
    if (std::ranges::find(model.DefaultInventory, itemId) != model.DefaultInventory.end()) return true;
    // A cast to a reference throws std::bad_cast for any other kind of item, so whatever gets past
    // the tests above has to implement ISlotInventory.
    const auto wearers =
        dynamic_cast<const Game::Common::Definitions::Models::Inventory::ISlotInventory&>(*item)
            .ValidCharacters();
    const auto owned = user.CustomizationItems.find(itemId);
    // An entry at level 0 doesn't count as owned. The slot must be unlocked at the level that this
    // user's hero has. An empty list of wearers admits every hero; with wearers 3 and 5, hero 4 is
    // turned down.
    return owned != user.CustomizationItems.end() && owned->second->Level > 0 &&
           model.IsSlotUnlocked(slot, character->second->Level) &&
           (wearers.empty() || std::ranges::find(wearers, characterId) != wearers.end());
}

/// Most goods are for everybody.
bool IsOffered(const UserProfileEntry& user, int goodId) {
    using Game::Common::Definitions::Models::StoreShop::GoodType;
    using Game::Common::Entities::SpecialOffer::SpecialOfferState;
    const auto isIn = [goodId](const auto& ids) { return std::ranges::find(ids, goodId) != std::end(ids); };
    const auto good = BaseDataFacade::Instance().Shop().Goods().Get(goodId);
    const bool isSpecial = good && good->GoodType == GoodType::SpecialOffer;
    // Only special offers and the ids in PersonalGoods need a further reason; any other id passes
    // at once. Whether the good exists isn't asked here.
    if ((!isSpecial && !isIn(PersonalGoods)) || isIn(user.DynamicShop->GoodIds)) return true;
    // Without a SpecialOffer the answer is false. A slot with the right good in any state but
    // Active doesn't help either.
    return user.SpecialOffer && std::ranges::any_of(user.SpecialOffer->Slots, [&](const auto& slot) {
               return slot->GoodId == goodId && slot->State == SpecialOfferState::Active;
           });
}

/// Whoever he has seen among the others. Nothing is kept of strangers.
bool HasMet(const Asker& asker, int64_t id) {
    // His own id is ruled out first, because it may itself be one end of his ties. The other may
    // stand at either end, so both From and To are compared.
    return id != asker.User.Id && std::ranges::any_of(asker.Player.Ties, [id](const Tie& tie) {
               return tie.From == id || tie.To == id;
           });
}

// Built at the first call and kept for good, so the iterator that RefusalFor takes stays valid.
// The search stops at the first match: a second rule for the same request would never run.
const std::vector<Rule>& Rules() {
    static const std::vector<Rule> rules = {
        Only<SetAvatarC2S>(
            [](const Asker& asker, const SetAvatarC2S& wish) {
                return MayShow(asker.User, BaseDataFacade::Instance().AvatarDefs(), asker.User.AvatarIds,
                               wish.AvatarId);
            },
            &SetAvatarS2C::Status, StatusCode::NotAllowed),
        Only<SetNameStyleC2S>(
            [](const Asker& asker, const SetNameStyleC2S& wish) {
                return MayShow(asker.User, BaseDataFacade::Instance().NameStyleDefs(),
                               asker.User.NameStyleIds, wish.NameStyleId);
            },
            &SetNameStyleS2C::Status, StatusCode::NotAllowed),
        Only<SelectInventoryC2S>(
            [](const Asker& asker, const SelectInventoryC2S& wish) {
                // One bad choice refuses the whole request, and an empty selection passes. In the
                // Character slot the id names a hero, whom he must have; the other items are
                // tested against TargetCharacterId, even if the same request also selects a hero.
                return std::ranges::all_of(wish.SelectedItems, [&](const auto& selected) {
                    const auto& [slot, id] = selected;
                    return slot == InventoryItemType::Character
                               ? asker.User.Characters.Contains(id)
                               : MayWear(asker.User, wish.TargetCharacterId, slot, id);
                });
            },
            &SelectInventoryS2C::StatusCode, StatusCode::NotAllowed),
        Only<TryCharacterC2S>(
            [](const Asker&, const TryCharacterC2S& wish) {
                // To try a hero it is enough that he is defined; the player needn't have him.
                return BaseDataFacade::Instance().CharacterDefs().Contains(wish.CharacterId);
            },
            &TryCharacterS2C::Status, StatusCode::NotAllowed),
        Only<BattleBoosterOperationC2S>(
            [](const Asker& asker, const BattleBoosterOperationC2S& wish) {
                // During a fight switching off is refused as well. Outside of one it needs no
                // means to pay, so CanPayFor is asked only for the other operations.
                return !asker.Service.Fights.IsPlaying(asker.Player) && // or he would insure what is lost
                       (wish.OperationCode == BattleBoosterOperationCode::Deactivate ||
                        CanPayFor(asker.User, wish.BoosterType));
            },
            &BattleBoosterOperationS2C::Status, StatusCode::NotAllowed),
        Only<ChangeGameModeC2S>(
            [](const Asker& asker, const ChangeGameModeC2S& wish) {
                return IsModeOpen(asker.Service, asker.Player, wish.GameMode);
            },
            &ChangeGameModeS2C::Status, StatusCode::NotAllowed),
        Only<ApiMsgPurchase::MakeInternalC2S>(
            [](const Asker& asker, const ApiMsgPurchase::MakeInternalC2S& wish) {
                return IsOffered(asker.User, wish.GoodId);
            },
            &ApiMsgPurchase::MakeInternalS2C::Result, StatusCode::NotAllowed),
        Only<ApiMsgAds::ChangeNameC2S>(
            [](const Asker&, const ApiMsgAds::ChangeNameC2S& wish) {
                // Whatever is wrong with the name, the client gets the one code InvalidLength.
                // Only the status is used here; the request goes on with the name as it was sent.
                return Game::Common::Helpers::UserProfileName::TryFixAndValidate(wish.Name).Status ==
                       ChangeProfileNameResultCode::Success;
            },
            &ApiMsgAds::ChangeNameS2C::ChangeNameResult, ChangeProfileNameResultCode::InvalidLength),
        Only<AccountLinkC2S>(
            [](const Asker&, const AccountLinkC2S& wish) {
                const auto id = wish.Parameters.Get("provider_account_id");
                // The type comes from the client as a number, so it must first be found among the
                // enum's values. An empty id fails before the comparison and so can't pass by
                // equalling an empty result of ProvenAccount.
                return Core::EnumOf<AccountTypeCode>().Find(static_cast<int64_t>(wish.AccountType)) && id &&
                       !id->empty() && *id == ProvenAccount(wish.Token);
            },
            &AccountLinkS2C::Status, AccountOperationResultCode::InvalidTokenOrAccountType),
        Only<ApiMsgSocialFriend::DeleteUserEntryC2S>(
            [](const Asker& asker, const ApiMsgSocialFriend::DeleteUserEntryC2S& wish) {
                return HasMet(asker, wish.UserId);
            },
            &ApiMsgSocialFriend::DeleteUserEntryS2C::Result, StatusCode::NotAllowed),
        Only<ApiMsgSocialFriend::ResolveInvitationC2S>(
            [](const Asker& asker, const ApiMsgSocialFriend::ResolveInvitationC2S& wish) {
                return HasMet(asker, wish.UserId);
            },
            &ApiMsgSocialFriend::ResolveInvitationS2C::Result, FriendInvitationResponseCode::UserNotFound),
        Only<ApiMsgSocialFriend::SendGiftC2S>(
            [](const Asker& asker, const ApiMsgSocialFriend::SendGiftC2S& wish) {
                return HasMet(asker, wish.FriendId);
            },
            &ApiMsgSocialFriend::SendGiftS2C::Result, StatusCode::NotAllowed),
        Only<ApiMsgSocialFriend::ReceiveGiftC2S>(
            [](const Asker& asker, const ApiMsgSocialFriend::ReceiveGiftC2S& wish) {
                return HasMet(asker, wish.FriendId);
            },
            &ApiMsgSocialFriend::ReceiveGiftS2C::Result, StatusCode::NotAllowed),
        Only<AcceptPrivacyPolicyC2S>([](const Asker&, const AcceptPrivacyPolicyC2S& wish) {
            // Made without a place for a code, so the reply leaves as RefusalOf built it, with
            // just the RequestId filled in.
            return wish.PolicyVersion == PrivacyPolicyVersion;
        }),
    };
    return rules;
}

} // namespace

std::unique_ptr<RpcPlayerMessage> RefusalFor(const GameService::Service& service, const Connection& client,
                                             const PlayerMessage& message) {
    // Requests to the services of the protocol lie in a message that only carries them.
    const auto* record = &message.Record();
    // This address goes through void to the TRequest of a rule, so PlayerMessage has to lie at the
    // very start of the messages that have rules.
    const void* request = &message;
    const auto* carried = record->Find("Msg");
    if (carried && carried->Type->Poly) {
        request = carried->Type->Poly->Get(Core::Untyped::At(request, *carried));
        // A carrier with nothing in it leaves nothing to test and goes on.
        if (!request) return nullptr;
        // From here on the rule is sought for the content, which is why the table names types such
        // as ApiMsgAds::ChangeNameC2S and not their carrier.
        record = &carried->Type->Poly->Record(request);
    }
    const auto rule = std::ranges::find(Rules(), record, &Rule::Request);
    // Reads client.Player even when no rule is found, so the connection must already have its
    // player.
    const Asker asker{service, *client.Player, client.Player->Profile};
    if (rule == Rules().end() || rule->IsSound(asker, request)) return nullptr;
    // Reached only with a rule that failed. Each message with a rule, or carrying a request with
    // one, must therefore be an RpcPlayerMessage.
    const auto& asked = static_cast<const RpcPlayerMessage&>(message);
    auto reply = RefusalOf(asked);
    reply->RequestId = asked.RequestId;
    void* answer = reply.get();
    // The records differ only if the request was carried. Then the reply is a carrier too: the
    // response is made inside its Msg, and Refuse must get that inner object. A refused
    // ChangeNameC2S thus has its code written into a ChangeNameS2C, not into the message around
    // it.
    if (record != &message.Record()) {
        const auto& place = *reply->Record().Find("Msg");
        answer = place.Type->Poly->Make(Core::Untyped::At(answer, place), ReplyTo(*record));
    }
    rule->Refuse(answer);
    return reply;
}

} // namespace Tools::GameService
