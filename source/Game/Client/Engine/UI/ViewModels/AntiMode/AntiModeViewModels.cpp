/*
 * Lets the player choose a game mode from cards, read more about one and visit the treasury. A
 * card checks for objections, asks the model to select its mode and closes the screen on success.
 * The info window pages through the maps of its mode. The selection screen opens the shop, VIP
 * pass and treasury, and remembers in _returnsToTreasury that the treasury should come back after
 * a detour.
 */
#include "Game/Client/Engine/UI/ViewModels/AntiMode/AntiModeViewModels.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Treasury/TreasuryViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Vip/VipPassViewModel.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"

namespace Game::Client::Engine::UI::ViewModels::AntiMode {

MEMBERS(AntiModeItemViewModel);
MEMBERS(AntiModeInfoViewModel);
MEMBERS(AntiModeSelectViewModel);

using namespace Core::Client::Engine::UI::Extensions;
using Client::UI::Models::Shop::ClientStoreGroupType;
using Common::Protocol::StatusCode;
using Core::Client::GameEventSystem::Publish;
using SeenEntities::SeenCategory;

// ---- A card

void AntiModeItemViewModel::OnInitialize() {
    // What he plays isn't new to him, also if he has never chosen it.
    const auto react = [this](bool isCurrent) {
        if (isCurrent) _seen->MarkAsSeen(SeenCategory::GameMode, static_cast<int>(Model->Mode()));
    };
    Core::Rx::Follow([this] { return IsCurrent(); }, react).AddTo(CompositeDisposable());
}

// Marks a mode that can be played now and hasn't been seen. Newbie modes never get the marker.
bool AntiModeItemViewModel::IsAttentionMarkerActive() const {
    return Model->IsGameModeAvailable() && !Model->IsGameModeScheduled() &&
           !Common::Definitions::Enums::IsNewbieMode(Model->Mode()) &&
           !_seen->WasSeen(SeenCategory::GameMode, static_cast<int>(Model->Mode()));
}

// Null means that the mode can be chosen. The first reason wins, so a locked mode reports the lock
// even if the player isn't the team's leader; without a team nobody has to be leader.
const char* AntiModeItemViewModel::Objection() const {
    if (!Model->IsGameModeAvailable()) return "MESSAGE_GAMEMODE_LOCKED";
    if (Model->IsGameModeScheduled()) return "MESSAGE_GAMEMODE_SCHEDULED";
    const auto& team = _team->CurrentTeam();
    return team && !team->CurrentMemberIsLeader() ? "MESSAGE_GAMEMODE_LOCKED_NOT_LEADER" : nullptr;
}

void AntiModeItemViewModel::CloseChoice() {
    // Has to come before the view closes, as it still needs this card's model.
    _seen->MarkAsSeen(SeenCategory::GameMode, static_cast<int>(Model->CurrentGameMode()));
    _screens->CloseLastView(); // this card goes with it
}

void AntiModeItemViewModel::AntiGameModeClickHandler() {
    // The current mode needs no request to the model, and no leader either: the screen just
    // closes.
    if (IsCurrent()) return CloseChoice();
    if (const auto* objection = Objection()) {
        InfoMessage(*_screens, objection);
        return;
    }
    Model->TrySelectGameMode()
        ->Subscribe(
            [this](StatusCode status) {
                if (status != StatusCode::Ok) return Refuse();
                // Published before CloseChoice, which ends this card and with it the access to
                // Model.
                Publish(Analytics::GameViewEventAntiGameModeChanged{.GamemodeId =
                                                                        static_cast<int>(Model->Mode())});
                CloseChoice();
            },
            [this](const std::exception_ptr& error) {
                Log().Error("Unable to change Anti Game Mode", error);
                Refuse();
            })
        .AddTo(CompositeDisposable());
}

// Claims the rewards of the slot. A status other than Ok and an exception look the same to the
// player; only the exception is logged.
void AntiModeItemViewModel::PressToUnlockClickHandler() {
    Model->ClaimSlotRewards()
        .Subscribe(
            [this](const auto& answer) {
                if (answer->Status != StatusCode::Ok) return Refuse();
                _scoring->Play(Scoring::ScoringContext::AntiModeScreen, nullptr, true);
                const auto& rewards = answer->Rewards;
                // Reports the amount of the first reward alone, or 0 if the answer has none.
                Publish(Analytics::GameViewEventGameModeAvailabilityRewardGain{
                    .GamemodeId = static_cast<int>(Model->Mode()),
                    .Amount = rewards.empty() ? 0 : rewards.front()->Amount});
            },
            [this](const std::exception_ptr& error) {
                Log().Error("Unable to unwrap Anti Game Mode", error);
                Refuse();
            })
        .AddTo(CompositeDisposable());
}

void AntiModeItemViewModel::InfoClickHandler() {
    // The window gets its data from this card's model after opening, if it opened at all.
    if (const auto info = Open<AntiModeInfoViewModel>()) info->InitializeFromData(*Model);
    Publish<Analytics::GameViewEventGameModeInfoClick>();
}

void AntiModeItemViewModel::Refuse() {
    NonCriticalErrorNotification(*_screens);
}

// ---- More about it

Core::List<int> AntiModeInfoViewModel::UniqueLocationsId() const {
    Core::List<int> maps = Core::New;
    // Locations that differ only in their last two digits belong to one map: 1201, 1203 and 305
    // give 12 and 3, in the order of their first appearance.
    for (const int location : Model->Locations())
        if (const int map = location / 100; std::ranges::find(maps, map) == maps.end()) maps.push_back(map);
    return maps;
}

std::optional<int> AntiModeInfoViewModel::Map() const {
    const auto maps = UniqueLocationsId();
    // A negative index becomes a huge one by the cast, so the single comparison below rejects it,
    // too.
    const auto index = static_cast<size_t>(CurrentMapIndex());
    return index < maps.size() ? std::optional(maps[index]) : std::nullopt;
}

void AntiModeInfoViewModel::Turn(int step) {
    const int count = static_cast<int>(UniqueLocationsId().size());
    // Adding count keeps the sum from going negative, as % would keep the sign: with 3 maps, -1
    // from index 0 leads to 2, and +1 from 2 leads to 0. This holds for steps down to -count from
    // a valid index. Without maps the check avoids a division by zero.
    if (count > 0) SetCurrentMapIndex((CurrentMapIndex() + step + count) % count);
}

// ---- The choice

void AntiModeSelectViewModel::OnInitialize() {
    // The analytics event lists just the modes that can be played at this moment, without locked
    // or scheduled ones.
    Core::List<int> open = Core::New;
    for (const auto& item : Model->GameModes.Items())
        if (item->IsGameModeAvailable() && !item->IsGameModeScheduled())
            open.push_back(static_cast<int>(item->Mode()));
    Publish(Analytics::GameViewEventAntiModeSelectViewAppear{.GamemodeIds = open});
    const auto listener = Model->Refreshed.Add([this] {
        // The exchange clears the flag first, so one detour brings the treasury back once and
        // later refreshes leave it closed.
        if (std::exchange(_returnsToTreasury, false)) TreasuryClickHandler();
    });
    CompositeDisposable()->Add([this, listener] { Model->Refreshed.Remove(listener); });
}

// Falls back to the first card if none is current; the result is also 0 for an empty list, so it
// isn't proof that a card exists.
int AntiModeSelectViewModel::ChosenCard() const {
    const auto cards = GameModes();
    const auto chosen = std::ranges::find_if(cards, [](const auto& card) { return card->IsCurrent(); });
    return chosen == cards.end() ? 0 : static_cast<int>(chosen - cards.begin());
}

void AntiModeSelectViewModel::OpenShop(ClientStoreGroupType category) {
    if (const auto shop = Open<Shop::ShopViewModel>()) shop->SetCategory(category);
}

void AntiModeSelectViewModel::ShopClickHandler() {
    OpenShop(ClientStoreGroupType::Bonuses);
}

void AntiModeSelectViewModel::VipPassClickHandler() {
    Open<Vip::VipPassViewModel>();
}

// ---- The treasury, and back to it

void AntiModeSelectViewModel::TreasuryClickHandler() {
    // Kept so that CloseTreasury can end this window when the player goes on to another page.
    _treasury = Open<Treasury::TreasuryViewModel>();
    if (!_treasury) return;
    _treasury->GoToShop.Add(
        [this](ClientStoreGroupType category) { LeaveTreasury([this, category] { OpenShop(category); }); });
    _treasury->GoToVipPass.Add([this] { LeaveTreasury([this] { VipPassClickHandler(); }); });
}

// Opens the other page first and closes the treasury after it; the flag makes the next Refreshed
// open the treasury again.
void AntiModeSelectViewModel::LeaveTreasury(std::function<void()> open) {
    _returnsToTreasury = true;
    open(); // which may have closed the window already
    CloseTreasury();
}

void AntiModeSelectViewModel::CloseTreasury() {
    // The field is emptied before the window is disposed, so a second call finds nothing to do.
    if (const auto treasury = std::exchange(_treasury, nullptr)) treasury->SafeDispose();
}

void AntiModeSelectViewModel::SoonGameModeClickHandler() {
    InfoMessage(*_screens, "MESSAGE_GAMEMODE_LOCKED");
}

std::string AntiModeSelectViewModel::AmountText(int amount, int capacity) const {
    // Less than 1 shows a label in red instead of a number.
    return amount < 1 ? "<color=#DF0546>" + Localize("EMPTY_LABEL") : Treasury::StockText(amount, capacity);
}

// The third value is the stock after the next refill: 30 of 100 with a refill of 20 gives 50. For
// an empty treasury half the capacity stands in for the model's refill amount.
TreasuryBar AntiModeSelectViewModel::Murbles() const {
    const int capacity = Model->VudovazCapacity();
    const int refill = Model->IsTreasuryEmpty() ? capacity / 2 : Model->VudovazRefillAmount();
    return {Model->Vudovaz(), capacity, static_cast<float>(Model->Vudovaz() + refill)};
}

// Works like Murbles, but halves as a float: a capacity of 101 gives 50.5 here and 50 there.
TreasuryBar AntiModeSelectViewModel::Points() const {
    const auto capacity = static_cast<float>(Model->BpCapacity());
    const auto refill = Model->IsTreasuryEmpty() ? capacity / 2 : static_cast<float>(Model->BpRefillAmount());
    return {Model->Bp(), Model->BpCapacity(), static_cast<float>(Model->Bp()) + refill};
}

} // namespace Game::Client::Engine::UI::ViewModels::AntiMode
