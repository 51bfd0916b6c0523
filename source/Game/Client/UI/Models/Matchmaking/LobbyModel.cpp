/*
 * Runs what all lobbies share: it follows the matchmaking context and the profile, and turns their
 * changes into calls on places, stickers and boosters. Changes in the list of players go to Enter
 * and Leave, which the derived lobby implements; the rest finds its places through Places. A
 * booster click sends a request, and only its answer changes the booster's state and the gold
 * murbles, which the lobby counts itself after reading them once. The subscriptions belong to the
 * model's disposable group.
 */
#include "Game/Client/UI/Models/Matchmaking/LobbyModel.h"

#include "Core/Rx/Follow.h"
#include "Game/Client/Analytics/BuyEvent.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/BattleBoosterModel.h"
#include "Game/Common/Definitions/Enums/BattleBoosterExtensions.h"

namespace Game::Client::UI::Models::Matchmaking {

MEMBERS(LobbyModel);

using namespace Common::Definitions::Enums;
using Core::Rx::Follow;

namespace {

constexpr float StickerPause = 3;

} // namespace

void LobbyModel::OnInitialize() {
    SetIsStickerAvailable(true);
    SetIsPendingActivationOfBattleBooster(false);
    // Read once as a starting value. From then on OnBoosterSwitched adds and subtracts prices.
    SetHardCurrency(_profile->GetResourceValue(ResourceType::ZidaDurudud));
    for (const auto& data : Context->Stickers())
        Stickers.AddNew([&](MatchmakingStickerModel& sticker) {
            sticker.Initialize();
            sticker.SetId(data.Id);
            sticker.SetIcon(data.Icon);
            sticker.ShowSticker = Guard([this, id = data.Id] { ShowOwnSticker(id); });
        });

    const auto& group = CompositeDisposable();
    Follow([this] { return Context->IsStartingMatch(); },
           [this](bool isStarting) { OnMatchStarting(isStarting); })
        .AddTo(group);
    // Whoever is there already isn't shown: the server tells of all once the player has entered the room.
    Follow([this] { return Context->Players(); },
           [this, before = Context->Players()](const Contexts::MatchmakingPlayers& players) mutable {
               // The lambda keeps the previous list: exchange hands out the old one for comparison
               // and stores the new one for the next change.
               OnPlayersChanged(std::exchange(before, players), players);
           })
        .AddTo(group);
    group->Add(Context->StickerShown().Subscribe([this](const auto& shown) {
        // A sticker of someone who has no place here is dropped.
        if (const auto place = PlaceOf(shown.PlayerId)) ShowSticker(place, shown.StickerId);
    }));

    Follow([this] { return _profile->CurrentGameMode(); }, [this](GameModeCode mode) { OfferBoosters(mode); })
        .AddTo(group);
    // Both the balance and the list decide what can be paid for, so they are followed as a pair. A
    // price equal to the balance is still enough: with 50 gold murbles, 50 can be paid and 51
    // can't.
    Follow([this] { return std::pair(HardCurrency(), BattleBoosters.Items()); },
           [](const auto& offered) {
               for (const auto& booster : offered.second)
                   booster->SetNotEnoughResources(offered.first < booster->Price());
           })
        .AddTo(group);
    group->Add(Context->BattleBoosterUsed().Subscribe([this](const auto& used) { ShowBoosterOf(used); }));
}

void LobbyModel::OnDispose() {
    Stickers.Clear();
    BattleBoosters.Clear();
}

UserProfile::CharacterDifficultyLevels LobbyModel::DifficultyLevel() const {
    // The league number counts from 0, and the calculator is given one more: 2 becomes league 3.
    return _difficulty->GetCharDifficultyByLeague(Context->CurrentPlayerLevel(), LeagueNumber() + 1);
}

// ---- Players

void LobbyModel::AddPlaces(ModelCollection<MatchmakingPlayerModel>& places, int count) const {
    for (int i = 0; i < count; ++i)
        places.AddNew([&](MatchmakingPlayerModel& place) {
            place.Initialize();
            place.PlaceholderState(i);
        });
}

LobbyModel::Place LobbyModel::PlaceOf(int64_t playerId) const {
    for (const auto& place : Places())
        if (!place->IsPlaceholder() && place->Id() == playerId) return place;
    return nullptr;
}

LobbyModel::Place LobbyModel::OwnPlace() const {
    for (const auto& place : Places())
        if (place->IsCurrent()) return place;
    return nullptr;
}

void LobbyModel::OnPlayersChanged(const Contexts::MatchmakingPlayers& before,
                                  const Contexts::MatchmakingPlayers& players) {
    const auto has = [](const auto& list, const Player& player) {
        return std::ranges::find(list, player) != list.end();
    };
    // Leavers go first, so that their places can be free when newcomers are seated. If A and B
    // become B and C, Leave gets A, then Enter gets C, and B isn't touched.
    for (const auto& player : before)
        if (!has(players, player)) Leave(player);
    for (const auto& player : players)
        if (!has(before, player)) Enter(player);
}

void LobbyModel::OnMatchStarting(bool isStarting) {
    const auto places = Places();
    if (isStarting) {
        // A negative ID marks a bot. Ten places with three such IDs are reported as 7 players and
        // 3 bots.
        const auto bots = std::ranges::count_if(places, [](const Place& place) { return place->Id() < 0; });
        Publish(Analytics::GameEventMatchIsStarting{
            .PlayerCount = static_cast<int>(std::ssize(places) - bots), .BotCount = static_cast<int>(bots)});
        _difficultySnapshot->SaveSnapshot(Context->CurrentPlayerLevel(), Context->CurrentPlayerRank());
    }
    // Done in both directions, so a start that is called off clears the flag; the event and the
    // snapshot above belong to the start alone.
    for (const auto& place : places) place->SetIsMatchStarting(isStarting);
}

// ---- Stickers

void LobbyModel::ShowSticker(const Place& place, MatchmakingStickerCode code) {
    const auto& stickers = Context->Stickers();
    const auto sticker = std::ranges::find(stickers, code, &Contexts::MatchmakingStickerData::Id);
    // A sticker that is still up isn't replaced, and an unknown code shows nothing.
    if (place->StickerShown() || sticker == stickers.end()) return;
    place->SetStickerAnimationName(""); // so that the same one plays again
    place->SetStickerAnimationName(sticker->Animation);
    place->SetStickerSkinName(sticker->Skin);
    place->SetStickerShown(true);
}

void LobbyModel::ShowOwnSticker(MatchmakingStickerCode code) {
    const auto own = OwnPlace();
    // Two separate limits: the pause since the last own sticker, and that sticker still being on
    // the screen.
    if (!IsStickerAvailable() || !own || own->StickerShown()) return;
    SetIsStickerAvailable(false);
    ShowSticker(own, code);
    // The model is passed as a parameter and not captured: parameters are copied into the
    // coroutine's frame, while captures would live in this temporary lambda, which is gone when
    // the coroutine resumes.
    Run([](LobbyModel* self) -> Core::Coroutines::Coroutine {
        co_yield StickerPause;
        self->SetIsStickerAvailable(true);
    }(this));
    // Told after the sticker is up, so if the context reports it back meanwhile, ShowSticker
    // ignores the repetition.
    Context->ShowSticker(code);
}

// ---- Boosters

void LobbyModel::OfferBoosters(GameModeCode gameMode) {
    // Cleared before the Demo check, so that slot ends up with no boosters at all.
    BattleBoosters.Clear();
    if (_room->GameModeIdent.Slot == GameModeConfigSlot::Demo) return; // it pays nothing
    const auto& active = _profile->ActiveBattleBoosters();
    BattleBoosters.AddRange(
        Common::Definitions::BaseDataFacade::Instance().BattleBoosterModel().GetValidBoostersForGameMode(
            gameMode),
        [&](MatchmakingBattleBoosterModel& booster, BattleBoosterType kind) {
            booster.InitializeFromData(kind, _profile->GetResourceValue(ConvertToResourceType(kind)),
                                       std::ranges::find(active, kind) != active.end(),
                                       Context->GetBattleBoosterGoodDef(kind));
            booster.UseBattleBooster = Guard([this, &booster] { SwitchBooster(booster); });
        });
}

void LobbyModel::SwitchBooster(MatchmakingBattleBoosterModel& booster) {
    // Set before the request goes out, so that an answer arriving during Subscribe can still lift
    // it.
    SetPending(true);
    const bool switchOn = !booster.IsActivated();
    // The list may be another one when the answer comes.
    const auto answer = [this, kind = booster.BattleBoosterType()](auto take) {
        SetPending(false);
        const auto& offered = BattleBoosters.Items();
        const auto asked =
            std::ranges::find(offered, kind, &MatchmakingBattleBoosterModel::BattleBoosterType);
        if (asked != offered.end()) take(**asked);
    };
    Context->UseBattleBooster(booster.BattleBoosterType(), switchOn)
        .Subscribe(
            [this, answer, switchOn](bool isDone) {
                answer([&](auto& asked) {
                    isDone ? OnBoosterSwitched(asked, switchOn) : OnBoosterRefused(asked, "ServerError");
                });
            },
            [this, answer](std::exception_ptr) {
                answer([&](auto& asked) { OnBoosterRefused(asked, "Unknown"); });
            },
            [this, answer] {
                // An answer or an error has already lifted the pending state, so an ending that
                // follows it isn't reported as a refusal too.
                if (!IsPendingActivationOfBattleBooster()) return;
                answer([&](auto& asked) { OnBoosterRefused(asked, "Unknown"); }); // it ended without one
            })
        .AddTo(CompositeDisposable());
}

void LobbyModel::OnBoosterSwitched(MatchmakingBattleBoosterModel& booster, bool isOn) {
    using enum MatchmakingBattleBoosterModel::State;
    const auto kind = booster.BattleBoosterType();
    booster.SetCurrentState(isOn ? Activated : Idle);
    if (!isOn) {
        HideOwnBooster(kind);
        // With none in the profile, the booster was paid for in the lobby and its price is given
        // back: at a price of 10, a balance of 40 becomes 50 and the count is 0. Otherwise it goes
        // back to the stock, and a count of 1 becomes 2.
        const bool wasBought = _profile->GetResourceValue(ConvertToResourceType(kind)) < 1;
        if (wasBought) SetHardCurrency(HardCurrency() + booster.Price());
        booster.SetAvailableCount(wasBought ? 0 : booster.AvailableCount() + 1);
        return;
    }
    // One in stock is used before gold murbles are spent: a count of 2 becomes 1 and the balance
    // stays. At 0 the price is taken off instead.
    if (booster.AvailableCount() > 0)
        booster.SetAvailableCount(booster.AvailableCount() - 1);
    else
        SetHardCurrency(HardCurrency() - booster.Price());
    for (const auto& other : BattleBoosters.Items()) {
        // Within a group only one stays on: switching this one on turns off active others of its
        // group, while boosters of other groups keep their state.
        if (other.Get() == &booster || !other->IsActivated() ||
            !IsSameBoosterGroup(other->BattleBoosterType(), kind))
            continue;
        other->SetCurrentState(Idle);
        other->SetAvailableCount(other->AvailableCount() + 1);
    }
    Publish(Analytics::BuyEventOf<Analytics::GameEventLobbyItemBuyClick>(*booster.GoodDef));
}

// The error tells the cases apart: "ServerError" when the answer was no, "Unknown" when the
// request failed or ended without an answer.
void LobbyModel::OnBoosterRefused(const MatchmakingBattleBoosterModel& booster, const char* error) {
    Publish(Analytics::GameEventLobbyItemBuyClickError{.ItemId = booster.GoodDef->Id, .Error = error});
    for (const auto& one : BattleBoosters.Items())
        one->SetCurrentState(MatchmakingBattleBoosterModel::State::Idle);
}

void LobbyModel::SetPending(bool isPending) {
    SetIsPendingActivationOfBattleBooster(isPending);
    // Each booster carries the flag too, since a booster's view may know only its own model.
    for (const auto& booster : BattleBoosters.Items()) booster->SetPending(isPending);
}

void LobbyModel::ShowBoosterOf(const Contexts::MatchmakingBattleBoosterUsedData& used) {
    const auto place = PlaceOf(used.PlayerId);
    if (!place) return;
    // Insurance and percentage have separate flags, so a player can show both at once; other kinds
    // change nothing here.
    if (IsInsurance(used.BattleBoosterType)) place->SetHasInsuranceBooster(true);
    if (!IsMurblePercent(used.BattleBoosterType)) return;
    const auto& values = Context->BoosterBonusValues();
    const auto value = values.find(used.BattleBoosterType);
    place->SetHasPercentBooster(true);
    // A kind without a listed bonus still shows as a percent booster, with the value 0.
    place->SetBattleBoosterPercentValue(value != values.end() ? value->second : 0);
}

/// The queue only tells of boosters that are on.
void LobbyModel::HideOwnBooster(BattleBoosterType kind) {
    const auto place = OwnPlace();
    if (!place) return;
    // Clears only the flag of this kind, so a booster of the other sort stays visible on the
    // place.
    if (IsInsurance(kind)) place->SetHasInsuranceBooster(false);
    if (IsMurblePercent(kind)) place->SetHasPercentBooster(false);
}

} // namespace Game::Client::UI::Models::Matchmaking
