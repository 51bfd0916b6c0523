#include "Game/Client/Engine/UI/ViewModels/AntiMode/AntiModeViewModels.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Common/Definitions/Enums/GameModeExtension.h"

namespace Game::Client::Engine::UI::ViewModels::AntiMode {

MEMBERS(AntiModeItemViewModel);
MEMBERS(AntiModeInfoViewModel);
MEMBERS(AntiModeSelectViewModel);

using namespace Core::Client::Engine::UI::Extensions;
using Common::Protocol::StatusCode;
using SeenEntities::SeenCategory;

// ---- A card

bool AntiModeItemViewModel::IsAttentionMarkerActive() const {
    return Model->IsGameModeAvailable() && !Model->IsGameModeScheduled() &&
           !Common::Definitions::Enums::IsNewbieMode(Model->Mode()) &&
           !_seen->WasSeen(SeenCategory::GameMode, static_cast<int>(Model->Mode()));
}

const char* AntiModeItemViewModel::Objection() const {
    if (!Model->IsGameModeAvailable()) return "MESSAGE_GAMEMODE_LOCKED";
    if (Model->IsGameModeScheduled()) return "MESSAGE_GAMEMODE_SCHEDULED";
    const auto& team = _team->CurrentTeam();
    return team && !team->CurrentMemberIsLeader() ? "MESSAGE_GAMEMODE_LOCKED_NOT_LEADER" : nullptr;
}

void AntiModeItemViewModel::CloseChoice() {
    _seen->MarkAsSeen(SeenCategory::GameMode, static_cast<int>(Model->CurrentGameMode()));
    _screens->CloseLastView(); // this card goes with it
}

void AntiModeItemViewModel::AntiGameModeClickHandler() {
    if (IsCurrent()) return CloseChoice();
    if (const auto* objection = Objection()) {
        InfoMessage(*_screens, objection);
        return;
    }
    const auto refuse = [screens = _screens] { NonCriticalErrorNotification(*screens); };
    Model->TrySelectGameMode()
        ->Subscribe(
            [this, refuse](StatusCode status) { status == StatusCode::Ok ? CloseChoice() : refuse(); },
            [refuse](const std::exception_ptr&) { refuse(); })
        .AddTo(CompositeDisposable());
}

void AntiModeItemViewModel::PressToUnlockClickHandler() {
    const auto refuse = [screens = _screens] { NonCriticalErrorNotification(*screens); };
    Model->ClaimSlotRewards()
        .Subscribe(
            [refuse](const auto& answer) {
                if (answer->Status != StatusCode::Ok) refuse();
            },
            [refuse](const std::exception_ptr&) { refuse(); })
        .AddTo(CompositeDisposable());
}

void AntiModeItemViewModel::InfoClickHandler() {
    if (const auto info = Open<AntiModeInfoViewModel>()) info->InitializeFromData(*Model);
}

// ---- More about it

Core::List<int> AntiModeInfoViewModel::UniqueLocationsId() const {
    Core::List<int> maps = Core::New;
    for (const int location : Model->Locations())
        if (const int map = location / 100; std::ranges::find(maps, map) == maps.end()) maps.push_back(map);
    return maps;
}

std::optional<int> AntiModeInfoViewModel::Map() const {
    const auto maps = UniqueLocationsId();
    const auto index = static_cast<size_t>(CurrentMapIndex());
    return index < maps.size() ? std::optional(maps[index]) : std::nullopt;
}

void AntiModeInfoViewModel::Turn(int step) {
    const int count = static_cast<int>(UniqueLocationsId().size());
    if (count > 0) SetCurrentMapIndex((CurrentMapIndex() + step + count) % count);
}

// ---- The choice

std::string AntiModeSelectViewModel::AmountText(int amount) const {
    return amount < 1 ? "<color=#DF0546>" + Localize("EMPTY_LABEL") : std::to_string(amount);
}

TreasuryBar AntiModeSelectViewModel::Murbles() const {
    const int capacity = Model->VudovazCapacity();
    const int refill = Model->IsTreasuryEmpty() ? capacity / 2 : Model->VudovazRefillAmount();
    return {Model->Vudovaz(), capacity, static_cast<float>(Model->Vudovaz() + refill)};
}

TreasuryBar AntiModeSelectViewModel::Points() const {
    const auto capacity = static_cast<float>(Model->BpCapacity());
    const auto refill = Model->IsTreasuryEmpty() ? capacity / 2 : static_cast<float>(Model->BpRefillAmount());
    return {Model->Bp(), Model->BpCapacity(), static_cast<float>(Model->Bp()) + refill};
}

} // namespace Game::Client::Engine::UI::ViewModels::AntiMode
