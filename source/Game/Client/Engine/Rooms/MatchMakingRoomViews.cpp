/*
 * Shows the wait for a match in two forms, the ordinary lobby and the one before the tutorial's
 * matches. The base class first loads what ResourcesOf lists, then runs Launch, which starts the
 * music, opens a screen if there is one and enters the room last. Whether a screen was opened
 * decides if the loading screen may go.
 */
#include "Game/Client/Engine/Rooms/MatchMakingRoomViews.h"

#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/ResourcesSystem/FirstMatches.h"
#include "Game/Client/Engine/UI/ViewModels/Matchmaking/MatchmakingViewModel.h"

namespace Game::Client::Engine::Rooms {

using namespace GameViewEvents;
using namespace UI::ViewModels::Matchmaking;
using Common::Definitions::Enums::GameModeConfigSlot;
using Core::Coroutines::Coroutine;

MEMBERS(MatchMakingRoomView);
MEMBERS(NewbieMatchMakingRoomView);

// While this holds, the room lists no resources, shows no progress and opens no screen, so
// _hasScreen stays false and the preloader is kept.
bool MatchMakingRoomView::IsOnboard() const {
    const auto ident = RoomIdentity->GameModeIdent;
    return ident.Mode == GameModeCode::BattleForVudovaz &&
           (ident.Slot == GameModeConfigSlot::C3 || ident.Slot == GameModeConfigSlot::C4);
}

bool MatchMakingRoomView::IsCoop() const {
    return RoomIdentity->GameMode == GameModeCode::CoopHotSpot ||
           RoomIdentity->GameMode == GameModeCode::CoopLama;
}

RoomResources MatchMakingRoomView::ResourcesOf(ResourcesType type) const {
    if (IsOnboard()) return {};
    switch (type) {
    case ResourcesType::General:
        // Must agree with the view model that Launch picks, since both choices rest on IsCoop.
        return {IsCoop() ? "prefabs_screens_coopmatchmakingscreen" : "prefabs_screens_matchmakingscreen",
                "atlases_newcommon", "atlases_matchesscreen", "atlases_specifics_pedestals",
                "atlases_specifics_perks"};
    case ResourcesType::Skeleton: return {"spines_ui_stickers"};
    case ResourcesType::Sound:
        return {"sounds_meta_matchmaking", "sounds_music_matchmaking", "sounds_stickers"};
    default: return {};
    }
}

Coroutine MatchMakingRoomView::Launch() {
    co_yield 0;
    Publish<GameViewEventMatchmakingMusic>();
    if (!IsOnboard()) {
        // A null result leaves _hasScreen false. It is set before RoomEnter, so
        // HidePreloaderOnRoomEntered has its answer by the time the room is entered.
        if (IsCoop())
            _hasScreen = !!_uiManager->ShowView<CoopMatchmakingViewModel>();
        else
            _hasScreen = !!_uiManager->ShowView<MatchmakingViewModel>();
    }
    co_yield 0;
    Room->RoomEnter();
}

RoomResources NewbieMatchMakingRoomView::ResourcesOf(ResourcesType type) const {
    if (type != ResourcesType::Sound) return {};
    return {"tutorials_initialtutorial_sounds_interactivetutorial"};
}

// The base class installs this for as long as the view lasts, so the sound listed above goes
// through it too.
std::string NewbieMatchMakingRoomView::ResourceIdConverter(const std::string& resourceId) const {
    return ResourcesSystem::NameInFirstMatches(resourceId);
}

Coroutine NewbieMatchMakingRoomView::Launch() {
    co_yield 0;
    Publish(GameViewEventMatchmakingMusic({.Postfix = "_Tutorial"}));
    co_yield 0;
    Room->RoomEnter();
}

} // namespace Game::Client::Engine::Rooms
