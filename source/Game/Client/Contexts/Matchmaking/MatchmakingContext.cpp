/*
 * Turns the server's queue messages into observable state and events for the matchmaking screen,
 * and the player's actions into requests. OnInitialize subscribes to three messages: one replaces
 * the list of waiting players, one passes stickers on, and one starts the countdown that ends in
 * the battle room. The raised IsStartingMatch flag ties the last of these to CancelMatchMaking,
 * which then does nothing. Bonus values, league bonus and booster goods are looked up in the
 * shared definitions on each call.
 */
#include "Game/Client/Contexts/Matchmaking/MatchmakingContext.h"

#include "Core/Base/Guard.h"
#include "Game/Client/Rooms/MatchMakingRoom.h"
#include "Game/Client/UserProfile/WornItems.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BattleBoosterModel.h"
#include "Game/Common/Definitions/Models/BattleRewards/BattleRewardsDef.h"
#include "Game/Common/Definitions/ShopSharedModel.h"

namespace Game::Client::Contexts {

MEMBERS(MatchmakingContext);

using Common::Definitions::BaseDataFacade;
using namespace Common::Protocol;

// Builds the sticker list once from the members of the enum, so a new code gets its entry here
// without further work. The subjects exist from construction on, so the screen can subscribe
// before OnInitialize has run.
MatchmakingContext::MatchmakingContext(Core::Dep<Core::Coroutines::ICoroutineManager> coroutineManager)
    : _stickerShown(Core::Rx::RxExtensions::CreateSubject<MatchmakingStickerShowData>())
    , _boosterUsed(Core::Rx::RxExtensions::CreateSubject<MatchmakingBattleBoosterUsedData>())
    , _coroutines(coroutineManager) {
    for (const auto& [name, value] : Core::EnumOf<MatchmakingStickerCode>().Members()) {
        const std::string text(name);
        // The values follow the field order of MatchmakingStickerData: Id, Icon, Animation, Skin.
        // A member named X gets the icon X, the animation X_move and the skin X, so renaming an
        // enum member changes which assets are asked for.
        _stickers.push_back({static_cast<MatchmakingStickerCode>(value), text, text + "_move", text});
    }
}

void MatchmakingContext::OnInitialize() {
    const auto& group = CompositeDisposable();
    // The handlers capture this, so their subscriptions are kept in the context's disposable
    // group.
    group->Add(GameServerApi->Subscribe<StartMatchS2C>([this](const auto& message) {
        // The flag goes up before the countdown runs, so leaving for the hub is already barred
        // during its first second.
        if (SetIsStartingMatch(true)) _coroutines.Run(CountDown(message));
    }));
    group->Add(GameServerApi->Subscribe<MatchMakingQueueChangedS2C>(
        [this](const auto& message) { OnQueueChanged(*message); }));
    group->Add(GameServerApi->Subscribe<ShowStickerS2C>([this](const auto& message) {
        _stickerShown->OnNext({message->UserId, message->StickerId});
    }));
}

// Takes the match by value because the coroutine goes on after the message handler has returned; a
// reference parameter could dangle after the first yield. With a delay of 3, Time shows 3, 2 and 1
// for a second each, then 0, and the battle room is joined at once.
Core::Coroutines::Coroutine MatchmakingContext::CountDown(Rooms::JoinContext match) {
    // In any other kind of room Time stays as it was, and from its initial 0 the loop is skipped
    // and the join follows without a wait.
    if (const auto room = Core::As<Rooms::MatchMakingRoom>(Room())) // which may end before this does
        SetTime(room->Descriptor().MatchmakingDelay);
    for (; Time() > 0; SetTime(Time() - 1)) co_yield 1.0f;
    RoomController->RoomJoin(Rooms::RoomTypeCode::Battle, {}, match);
}

void MatchmakingContext::CancelMatchMaking() {
    if (!IsStartingMatch()) RoomController->RoomJoin(Rooms::RoomTypeCode::Meta);
}

// Merges the server's list into the shown one instead of replacing it. With players 1, 2, 3 shown
// and a message listing 3, 4, 1, the result is 1, 3, 4: player 2 drops out, 1 and 3 keep their
// order and their records, and 4 is appended. Since kept records aren't described anew, a changed
// name or level of someone who stays isn't taken over.
void MatchmakingContext::OnQueueChanged(const MatchMakingQueueChangedS2C& message) {
    SetLeagueNumber(message.League);
    MatchmakingPlayers players;
    const auto isListed = [&](const auto& player) {
        return std::ranges::any_of(message.Players,
                                   [&](const auto& entry) { return entry->Id == player->Id; });
    };
    std::ranges::copy_if(Players_, std::back_inserter(players), isListed);
    // The check runs against the growing list, so an id that occurs twice in the message is added
    // once.
    for (const auto& entry : message.Players)
        if (std::ranges::none_of(players, [&](const auto& player) { return player->Id == entry->Id; }))
            players.push_back(Describe(*entry));
    // The players are set before the boosters are told, so a listener who looks up a booster's
    // PlayerId finds him in Players.
    SetPlayers(std::move(players));
    for (const auto& entry : message.Players)
        for (const auto booster : entry->Boosters) _boosterUsed->OnNext({entry->Id, booster});
}

// Takes a snapshot of one queue entry. Look, pedestal and perk come from what the character wears,
// and tiredness is worked out for the server's present time, not the device's clock.
Core::Ref<const MatchmakingPlayerData> MatchmakingContext::Describe(const BattleEntry& player) const {
    const auto items = UserProfile::WornItems::Of(player.CharacterId, *player.Character);
    const auto tiredness = Common::Helpers::CharacterTirednessData::At(
        _serverState->TimeSync().GetServerNow(), player.CharacterId, *player.Character);
    const auto data = Core::Make<MatchmakingPlayerData>();
    data->Id = player.Id;
    data->TeamId = player.TeamId;
    data->IsCurrent = player.Id == _profile->ProfileId();
    data->Name = player.Name;
    data->NameStyleId = player.NameStyleId;
    // The entry counts levels from 0 and the screen from 1, so a stored 0 is shown as 1.
    data->Level = player.Character->Level + 1;
    data->PlayerDescriptor = items.Look();
    data->PedestalId = items.Pedestal;
    data->PerkSlotIconName = Core::Format("Perks-icon_perk_{0}", items.Perk);
    data->Badges = player.Badges;
    data->Tiredness = tiredness.Tiredness;
    data->RestTimer = tiredness.RestTime;
    data->Liveliness = tiredness.Liveliness;
    return data;
}

int MatchmakingContext::LeagueBonusPercent() const {
    return BaseDataFacade::Instance().BattleRewardsDef()->BonusPercentOf(LeagueNumber());
}

void MatchmakingContext::ShowSticker(MatchmakingStickerCode code) {
    ShowStickerC2S message;
    message.StickerId = code;
    GameServerApi->Send(message);
}

const Core::SortedMap<BattleBoosterType, int>& MatchmakingContext::BoosterBonusValues() const {
    return BaseDataFacade::Instance().BattleBoosterModel().BonusValues();
}

// Answers through a subject of its own, so that a failed request can end in silence instead of an
// error. A reply gives true for the status Ok and false for any other. The lambdas hold the
// subject by value, which keeps it alive after this method returns.
Core::Rx::Observable<bool> MatchmakingContext::UseBattleBooster(BattleBoosterType kind, bool switchOn) {
    const auto used = Core::Rx::RxExtensions::CreateSubject<bool>();
    BattleBoosterOperationC2S request;
    request.BoosterType = kind;
    request.OperationCode =
        switchOn ? BattleBoosterOperationCode::Activate : BattleBoosterOperationCode::Deactivate;
    AskBeside(request, [](const auto& reply) { return reply->Status == StatusCode::Ok; })
        .Subscribe([used](bool isUsed) { used->OnNext(isUsed); },
                   [this, used](const std::exception_ptr& error) {
                       // The error stops here: it is logged, and the caller sees completion
                       // without an item, which differs from the false of a refusal.
                       Log->Error("{0}", Core::Describe(error));
                       used->OnCompleted();
                   },
                   [used] { used->OnCompleted(); });
    return Core::Rx::Observable<bool>(used);
}

const Common::Definitions::Models::StoreShop::GoodDef&
MatchmakingContext::GetBattleBoosterGoodDef(BattleBoosterType kind) const {
    const auto& definitions = BaseDataFacade::Instance();
    const auto& goods = definitions.BattleBoosterModel().BoosterGoodIdsForMatchmaking();
    // Looked up with find so that a booster without a good raises an error that names its kind.
    const auto good = goods.find(kind);
    if (good == goods.end()) Core::Fail(Core::ErrorKind::KeyNotFound, "No good sells the booster {0}", kind);
    return definitions.Shop().GetGoodById(good->second);
}

} // namespace Game::Client::Contexts
