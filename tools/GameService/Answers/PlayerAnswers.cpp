/*
 * Registers the answers to a player's requests about himself and those around him, and calls the
 * other groups of answers that belong to him. Simple choices are written into the profile and
 * confirmed; names, purchases and advertisements have conditions that can refuse them. One
 * Neighbours object is made here and shared by the sign-in, the profile cards and the social
 * answers, so they all work on the same state. A client that switches a service on gets the
 * confirmation first and the contents of that service after it.
 */
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"
#include "Game/Common/Definitions/Models/Ads/AdsDef.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/GameModeMessages.h"
#include "Game/Common/Protocol/InventoryMessages.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tools/GameService/Matches/ModeSlots.h"
#include "tools/GameService/Players/FirstEvening.h"
#include "tools/GameService/Rewards/DailyLogin.h"
#include "tools/GameService/Rewards/Gifts.h"
#include "tools/GameService/Rewards/Quests.h"
#include "tools/GameService/Rewards/Shop.h"
#include "tools/GameService/Service.h"
#include "tools/GameService/Social/Contest.h"
#include "tools/GameService/Social/Neighbours.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using namespace Game::Common::Protocol::Service;
using Game::Common::Definitions::Enums::GameModeConfigSlot;
using Game::Common::Definitions::Enums::InventoryItemType;

namespace {

using Profile = Game::Common::Entities::Profile::UserProfileEntry;

/// Takes the player's choice, and says that all is well.
template <class TRequest, class F> void AddChoice(GameService::Service& service, F choose) {
    // The choice is captured by value, because the answer is called long after AddChoice has
    // returned.
    service.On<TRequest>([&service, choose](Connection& client, const TRequest& request) {
        service.ChangePlayer(*client.Player, [&](Player& player) { choose(player.Profile, request); });
        typename TRequest::Response reply;
        // Replies name their status differently, and some may have none. Each assignment is
        // compiled only where the field exists, so one template serves them all.
        if constexpr (requires { reply.Status = StatusCode::Ok; }) reply.Status = StatusCode::Ok;
        if constexpr (requires { reply.StatusCode = StatusCode::Ok; }) reply.StatusCode = StatusCode::Ok;
        return reply;
    });
}

void TakeUp(GameService::Service& service, Player& player, const SelectInventoryC2S& choice) {
    using enum InventoryItemType;
    for (const auto& [slot, id] : choice.SelectedItems) {
        // This slot says whom he plays with. The other slots belong to the character named in the
        // request, who need not be the same one.
        if (slot == Character) {
            player.Profile.InventorySlot->Character = id;
            continue;
        }
        int& worn = (*player.Profile.Characters[choice.TargetCharacterId]).*WornIn(slot);
        // Putting on what is already worn is no change: with 5 worn, choosing 5 again counts for
        // nothing, choosing 8 does.
        const bool isNew = std::exchange(worn, id) != id;
        if (isNew) RememberForOffers(player, OfferConditions::EventKind::Dressed, choice.TargetCharacterId);
        // Offers hear of every new thing, the quest only of these three slots. A request that
        // changes both skin and grave counts as two deeds.
        if (isNew && (slot == Skin || slot == Pedestal || slot == Grave))
            CountDeed(service, player, QuestDescription::Customize);
    }
}

void AddChoices(GameService::Service& service) {
    // Not an AddChoice, since quests and offers need the service and the whole player, not just
    // his profile.
    service.On<SelectInventoryC2S>([&service](Connection& client, const SelectInventoryC2S& choice) {
        service.ChangePlayer(*client.Player, [&](Player& player) { TakeUp(service, player, choice); });
        SelectInventoryS2C reply;
        reply.StatusCode = StatusCode::Ok;
        return reply;
    });
    AddChoice<SetNameStyleC2S>(
        service, [](Profile& profile, const auto& request) { profile.NameStyleId = request.NameStyleId; });
    AddChoice<SetAvatarC2S>(
        service, [](Profile& profile, const auto& request) { profile.AvatarId = request.AvatarId; });
    AddChoice<AcceptPrivacyPolicyC2S>(service, [](Profile& profile, const auto& request) {
        profile.PrivacyPolicyVersion = request.PolicyVersion;
    });
    AddChoice<SkipMetaTutorialC2S>(service, [](Profile& profile, const auto&) { SkipLessons(profile); });
    AddChoice<SetTutorialShownC2S>(service, [](Profile& profile, const auto& request) {
        if (request.SkipToEndOnboarding)
            SkipFirstMatches(profile);
        else if (!profile.IsMetaRoomAllowed())
            CountFirstMatch(profile, NextMode(profile));
    });
    service.On<SaveCompletedScenarioC2S>(
        [&service](Connection& client, const SaveCompletedScenarioC2S& message) {
            service.ChangePlayer(*client.Player, [&](Player& player) {
                auto& saved = player.Profile.CompletedScenarios;
                // A scenario is kept once however often the client reports it. Nothing is
                // returned, so the client gets no reply from here.
                if (std::ranges::find(saved, message.ScenarioId) == saved.end())
                    saved.push_back(message.ScenarioId);
            });
        });
}

/// What a client that has switched a service on hears first.
void SendModel(GameService::Service& service, Connection& client, ApiService::Type type,
               Neighbours& neighbours) {
    switch (type) {
    // Friends and teams are told by the player's id through the neighbours, while the cases below
    // use this connection directly.
    case ApiService::Type::SocialFriend: return neighbours.TellFriends(client.Player->Profile.Id);
    case ApiService::Type::SocialTeam: return neighbours.TellTeams(client.Player->Profile.Id);
    case ApiService::Type::Purchase:
        return client.Send(Wrap<ApiPurchaseEvent>(ApiMsgPurchase::ClientModelInitS2C()));
    case ApiService::Type::HighScores: return TellOfContests(service, client);
    default: return;
    }
}

/// What the neighbours answer, or that nothing came of it.
template <class TRequest>
void AddNeighbours(GameService::Service& service, const std::shared_ptr<Neighbours>& neighbours) {
    service.On<TRequest>([neighbours](Connection& client, const TRequest& request) {
        typename TRequest::Response reply;
        // A request without a message gets a reply without one.
        if (request.Msg) reply.Msg = neighbours->Answer(client.Player->Profile.Id, *request.Msg);
        return reply;
    });
}

/// The first time is free.
ApiMsgAds::ChangeNameS2C ChangeName(GameService::Service& service, Player& player,
                                    const ApiMsgAds::ChangeNameC2S& request) {
    using Game::Common::Definitions::Enums::ResourceType;
    ApiMsgAds::ChangeNameS2C reply;
    // The refusal is set beforehand and stands unless the change goes through, so too little money
    // needs no status of its own.
    reply.Result = AdRewardResultCode::LimitExceeded;
    service.ChangePlayer(player, [&](Player& player) {
        const auto ads = Game::Common::Definitions::BaseDataFacade::Instance().Ads();
        auto& changes = player.Profile.AdRewards->FreeNameChangesCount;
        // Without a definition every change is free. With a FreeLimit of 1, the first change finds
        // the count at 0, costs nothing and raises it to 1; the next one is paid.
        const bool isFree = !ads || !ads->ChangeName || changes < ads->ChangeName->FreeLimit;
        auto& gold = player.Profile.Resources[ResourceType::ZidaDurudud];
        // The definition may be read here without a check, since a change that is not free implies
        // that it exists.
        const int price = isFree ? 0 : ads->ChangeName->HardCurrencyPrice;
        if (gold < price) return;
        gold -= price;
        // Paid changes are not counted. The money and the count change only after the check above,
        // so a refusal leaves both alone.
        if (isFree) ++changes;
        player.Profile.Name =
            Game::Common::Helpers::UserProfileName::TryFixAndValidate(request.Name).NameFixed;
        reply.Result = AdRewardResultCode::Success;
    });
    return reply;
}

void AddServices(GameService::Service& service) {
    // The handlers and both hooks below hold this pointer, so the object lives as long as any of
    // them does.
    const auto neighbours = std::make_shared<Neighbours>(service);
    service.CardOf = [neighbours](int64_t id) { return neighbours->CardOf(id); };
    service.SignIn = [neighbours](Connection& client, const std::string& token) {
        return neighbours->SignIn(client, token);
    };
    service.On<ApiServiceConfigC2S>(
        [&service, neighbours](Connection& client, const ApiServiceConfigC2S& request) {
            ApiServiceConfigS2C reply;
            reply.IsSuccess = true;
            // Sent by hand rather than returned, because SendModel may send at once and its
            // message must not overtake the confirmation.
            client.Reply(request, reply);
            if (request.ServiceMode == ApiService::Mode::Enabled)
                SendModel(service, client, request.ServiceType, *neighbours);
            else if (request.ServiceType == ApiService::Type::SocialFriend)
                neighbours->SetStatus(client.Player->Profile.Id, UserRuntimeStatus::InBattle);
        });
    AddNeighbours<ApiSocialFriendC2S>(service, neighbours);
    AddNeighbours<ApiSocialTeamC2S>(service, neighbours);
    service.On<GetAnotherUserProfileC2S>(
        [neighbours](Connection& client, const GetAnotherUserProfileC2S& request) {
            GetAnotherUserProfileS2C reply;
            reply.Profile = neighbours->CardOf(request.UserId);
            if (LivesHere(request.UserId)) // and plays in his league
                reply.Profile->MaxChampLeague =
                    std::max<int>(reply.Profile->MaxChampLeague, client.Player->Profile.Champ->LeagueCur);
            reply.Status = StatusCode::Ok;
            return reply;
        });
    service.On<ApiPurchaseC2S>([&service](Connection& client, const ApiPurchaseC2S& request) {
        ApiMsgPurchase::MakeInternalS2C answer;
        service.ChangePlayer(*client.Player, [&](Player& player) {
            const auto wish = request.Msg.As<ApiMsgPurchase::MakeInternalC2S>();
            const auto sold = wish ? Sell(player, wish->GoodId) : std::nullopt;
            // A message of another kind and a sale that fails end alike: the answer is still sent,
            // with its initial result and no rewards.
            if (!sold) return;
            answer.Result = StatusCode::Ok;
            answer.Rewards = *sold;
        });
        ApiPurchaseS2C reply;
        reply.Msg = answer;
        return reply;
    });
    service.On<ApiHighScoresC2S>([&service](Connection& client, const ApiHighScoresC2S& request) {
        ApiHighScoresS2C reply;
        if (request.Msg) reply.Msg = AnswerOnContests(service, *client.Player, *request.Msg);
        return reply;
    });
    service.On<ApiAdsC2S>([&service](Connection& client, const ApiAdsC2S& request) {
        ApiAdsS2C reply;
        // A change of name is tried first, then the videos. What neither of them answers gets a
        // refusal made from the message itself, and a request without a message gets an empty
        // reply.
        if (const auto rename = request.Msg.As<ApiMsgAds::ChangeNameC2S>()) {
            reply.Msg = ChangeName(service, *client.Player, *rename);
        } else if (auto answer = request.Msg ? AnswerVideo(service, *client.Player, *request.Msg)
                                             : Core::Poly<ApiMsgAds>()) {
            reply.Msg = std::move(answer);
        } else if (request.Msg) {
            reply.Msg = Core::Poly<ApiMsgAds>(RefusalOf(*request.Msg));
        }
        return reply;
    });
}

} // namespace

void AddPlayerAnswers(GameService::Service& service) {
    AddChoices(service);
    AddServices(service);
    AddModeAnswers(service);
    AddQuestAnswers(service);
    AddDailyLoginAnswers(service);
    AddHubAnswers(service);
}

} // namespace Tools::GameService
