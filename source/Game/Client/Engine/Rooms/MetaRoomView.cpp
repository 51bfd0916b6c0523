/*
 * Prepares the hub: lists its many screens, atlases, sounds and skeletons, then brings up its
 * services one after another. The base class calls OnInitialize before loading and Launch after
 * it. Launch passes the privacy policy first, then asks for device permissions, starts the
 * services and enters the room at the very end. OnDispose takes down what Launch started, whether
 * or not Launch got that far.
 */
#include "Game/Client/Engine/Rooms/MetaRoomView.h"

#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/UI/ViewModels/RequestHandler/RequestHandlerViewModel.h"

namespace Game::Client::Engine::Rooms {

using Core::Coroutines::Coroutine;

MEMBERS(MetaRoomView);

MetaRoomView::MetaRoomView(const Core::Dep<RoomViewServices>& services, Core::Ref<BaseRoom> room)
    : RoomView(services, std::move(room)) {}

// The base class asks once for each type and converts the ids itself. An id that the catalogue
// lacks costs a warning and not the room, so a misspelt one shows up only in the log.
RoomResources MetaRoomView::ResourcesOf(ResourcesType type) const {
    switch (type) {
    case ResourcesType::General:
        // These are unloaded when the player leaves the hub and loaded again at the next visit.
        return {"prefabs_screens_settingsscreen",
                "prefabs_screens_profilechangenamescreen",
                "prefabs_screens_debugsettingsscreen",
                "prefabs_screens_treasuryscreen",
                "prefabs_screens_antimodeinfoscreen",
                "prefabs_screens_privacypolicyscreen",
                "prefabs_screens_rateusscreen",
                "prefabs_screens_arsenalcharacterinfoscreen",
                "prefabs_screens_arsenalperkinfoscreen",
                "prefabs_screens_arsenalupgradecharacterscreen",
                "prefabs_screens_arsenalroadofupgradescreen",
                "prefabs_screens_arsenalupgraderewardscreen",
                "prefabs_screens_competitionrulesscreen",
                "prefabs_screens_championshipresultsscreen",
                "prefabs_screens_championshipplacechangedscreen",
                "prefabs_screens_highscoreresultsscreen",
                "prefabs_screens_battlepassbuytierscreen",
                "prefabs_screens_battlepassseasoncompletedscreen",
                "prefabs_screens_battlepassnewseasonscreen",
                "prefabs_screens_requesthandlerscreen",
                "prefabs_screens_rewardseriesscreen",
                "prefabs_screens_shoppurchasingscreen",
                "prefabs_screens_vippassscreen",
                "prefabs_screens_vippassofferscreen",
                "prefabs_screens_metatutorialscreen",
                "prefabs_screens_treasuryadrewardscreen",
                "prefabs_screens_profilescreen",
                "prefabs_screens_profileotherscreen",
                "prefabs_screens_profilechangeavatarscreen",
                "prefabs_screens_notenoughcurrencyscreen",
                "prefabs_screens_referralsharescreen",
                "prefabs_screens_referralpromocodescreen",
                "prefabs_screens_dailyrewardscreen",
                "prefabs_screens_universalcardsscreen",
                "prefabs_screens_teamandfriendscreen",
                "prefabs_screens_teamcreateentercodescreen",
                "prefabs_screens_teaminvitescreen",
                "prefabs_screens_teaminvitationscreen",
                "prefabs_screens_teamandfriendaddfriendbyidscreen",
                "prefabs_screens_teamchangetypescreen",
                "prefabs_screens_adtvscreen",
                "prefabs_screens_powerlevelupdatescreen",
                "prefabs_screens_highscoresavestreakscreen",
                "atlases_newcommon",
                "atlases_commonmeta",
                "atlases_arsenalscreen",
                "atlases_matchesscreen",
                "atlases_rewardseriesscreen",
                "atlases_seasonunique",
                "atlases_specifics_pedestals",
                "atlases_specifics_graves",
                "atlases_specifics_perks",
                "atlases_specifics_characters",
                "atlases_specifics_owningcontext",
                "atlases_specifics_skins",
                "atlases_specifics_rewards",
                "atlases_specifics_quests",
                "atlases_specifics_leagues",
                "atlases_trophyroadscreen",
                "atlases_gamemodesscreen",
                "atlases_specifics_useravatarandflag"};
    case ResourcesType::GeneralSingleton:
        // These stay in the cache after the hub is left, and a later visit skips those it still
        // finds there. Keep them out of the other lists: an id that also stands under General
        // would be unloaded with that group.
        return {"prefabs_screens_titlescreen",
                "prefabs_screens_arsenalscreen",
                "prefabs_screens_trophyroadscreen",
                "prefabs_screens_trophyroadglobalmapscreen",
                "prefabs_screens_battlepassscreen",
                "prefabs_screens_customizescreen",
                "prefabs_screens_competitionscreen",
                "prefabs_screens_questsscreen",
                "prefabs_screens_antimodeselectscreen",
                "prefabs_screens_shopscreen",
                "prefabs_screens_championshipleaguesscreen",
                "prefabs_screens_referralbonusscreen",
                "prefabs_screens_teamcreatescreen"};
    case ResourcesType::Sound: return {"sounds_meta_chests", "sounds_meta_trophyroad", "sounds_titlescreen"};
    case ResourcesType::Skeleton:
        return {"spines_ui_chests", "spines_ui_fingertooltipmetatutorial",
                "spines_ui_trophyroadcityresidents"};
    }
    return {};
}

void MetaRoomView::OnInitialize() {
    // The base part turns multi-touch off. The music event follows at once, before the room's
    // resources are collected, so it doesn't wait for the loading.
    RoomView::OnInitialize();
    Publish<GameViewEvents::GameViewEventMusicInMeta>();
}

Coroutine MetaRoomView::Launch() {
    co_yield 0;
    // Launch waits here for the answer. The second argument is the kill handler: if the flow is
    // ended meanwhile, as when the view is disposed, the verification is cancelled too.
    co_yield Run(_privacyPolicy->Verify(), [this] { _privacyPolicy->CancelVerification(); });
    // Without consent the launch stops before any service below is touched and before RoomEnter;
    // GiveUp hands the reason to the error handler.
    if (!_privacyPolicy->IsAccepted()) {
        GiveUp(Client::App::AppException(Client::App::AppExceptionCode::Auth_PrivacyPolicyRejected));
        co_return;
    }
    // Waited for, but its outcome isn't read here: the hub opens whatever the player answers.
    co_yield Run(_devicePermissions->Validate({DevicePermissions::DevicePermissionType::Notifications}));
    co_yield 0;
    // Leftovers of an earlier visit are cleared before the services below are initialized. The
    // tutorial is optional, hence the check here and in OnDispose.
    if (_metaTutorial) _metaTutorial->Reset();
    _questManager->Reset();
    _gameModes->Initialize();
    _questAutoReroll->Initialize();
    // Kept in a member because OnDispose has to close it.
    _busyOverlay = _uiManager->ShowView<UI::ViewModels::RequestHandler::RequestHandlerViewModel>();
    _purchases->Initialize();
    _store->Initialize();
    _viewTriggers->Initialize();
    // The preparation is waited for, so it is over before the updates start and before the room is
    // entered.
    co_yield Run(_viewTriggers->PrepareAsync());
    // Not yielded, since waiting for it would hold back RoomEnter. The view's flow owner still
    // holds it, so it is ended before OnDispose disposes the triggers.
    Run(_viewTriggers->UpdateAsync()); // goes on while the player is in the hub
    co_yield 0;
    Room->RoomEnter();
}

// Also runs when loading failed or the policy was refused, so a service here may get Dispose
// without having had Initialize from this view.
void MetaRoomView::OnDispose() {
    RoomView::OnDispose();
    // Each step is tried on its own, so that one failure doesn't keep the rest from being
    // disposed; the error is raised after the last.
    Core::FirstError error;
    error.Try([&] {
        // The member is emptied before the call, and it is null if Launch never came to show the
        // overlay.
        if (const auto overlay = std::exchange(_busyOverlay, nullptr)) overlay->SafeDispose();
    });
    error.Try([&] { _purchases->Dispose(); });
    error.Try([&] { _store->Dispose(); });
    if (_metaTutorial) error.Try([&] { _metaTutorial->Dispose(); });
    error.Try([&] { _viewTriggers->Dispose(); });
    error.Try([&] { _gameModes->Dispose(); });
    error.Try([&] { _questAutoReroll->Dispose(); });
    error.Raise();
}

} // namespace Game::Client::Engine::Rooms
