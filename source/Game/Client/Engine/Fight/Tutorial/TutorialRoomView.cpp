/*
 * Takes a tutorial from loading to the start of its match. Launch builds the fight, adds the
 * tutorial's own views to the common ones, waits for the warm-up, starts the session, shows the
 * film if the mode asks for it and starts the match last. If the build or the session fails, the
 * launch ends there.
 */
#include "Game/Client/Engine/Fight/Tutorial/TutorialRoomView.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/Engine/Fight/Room/Binder.h"
#include "Game/Client/Engine/Fight/Tutorial/ScenarioView.h"
#include "Game/Client/Engine/Fight/Tutorial/TutorialDoorView.h"
#include "Game/Client/Engine/Fight/UI/Tutorial/TutorialViewModels.h"
#include "Game/Client/Engine/Fight/UI/Tutorial/VideoTutorViewModel.h"
#include "Game/Client/Fight/Tutorial/TutorialRoom.h"

namespace Game::Client::Engine::Fight::Tutorial {

using namespace UI::Tutorial;
using Client::Fight::Tutorial::TutorialRoom;
using Common::Definitions::Enums::GameModeCode;
using Core::Coroutines::Coroutine;
using Core::Coroutines::YieldData;

MEMBERS(TutorialRoomView);

namespace {

/// What only a tutorial shows, beside what all matches do.
class TutorialBinder final : public Room::Binder {
    CLASS(TutorialBinder, Room::Binder)
public:
    void Rules(Common::Fight::ListenerContext& context) override {
        Bind<ScenarioView>(context);
        Bind<TutorialDoorView>(context);
    }
};
MEMBERS(TutorialBinder);

} // namespace

std::vector<TutorialRoomView::Participant> TutorialRoomView::Participants() const {
    const auto& room = dynamic_cast<const TutorialRoom&>(*Room);
    // The room has to be a TutorialRoom, or the cast throws. Its one player is the only
    // participant.
    return {{room.PlayerId(), &*room.Player().Character}};
}

// The prefix counts in any case of letters, and such an id goes back as it was written. All others
// are left to the base.
std::string TutorialRoomView::ResourceIdConverter(const std::string& resourceId) const {
    return Core::ToLower(resourceId).starts_with("uncompressed_")
               ? resourceId
               : BattleRoomView::ResourceIdConverter(resourceId);
}

std::vector<std::string> TutorialRoomView::OwnScreens() const {
    return {"prefabs_screens_tutorialhintscreen", "prefabs_screens_tutorialfingerscreen",
            "prefabs_screens_tutorialhudscreen", "prefabs_screens_videotutorscreen"};
}

Coroutine TutorialRoomView::Launch() {
    auto& room = dynamic_cast<TutorialRoom&>(*Room);
    if (!Attempt([this] {
            Build();
            // Follows Build, as it needs the container of the fight.
            Fight().Container.Create<TutorialBinder>();
        }))
        co_return;
    co_yield YieldData::Join(WarmUp());
    // Added before the session starts, so that no completion can come before somebody listens.
    room.TutorialComplete.Add([&room] { room.GoNextRoom(); });
    if (!Attempt([&room] { room.StartSession(); })) co_return;
    if (RoomIdentity->GameMode == GameModeCode::Tutorial) co_yield YieldData::Join(ShowFilm());
    // The film may have done this already; without one, the preloader stays up until here.
    PreloaderUI->Disable();
    Screens->ShowView<TutorialHudViewModel>();
    Attempt([&room] { room.StartMatch(); });
}

Coroutine TutorialRoomView::ShowFilm() {
    const auto film = Screens->ShowView<VideoTutorViewModel>();
    // Looks again each time the coroutine is resumed, until the film is no longer initialized.
    // Without a view it ends at once and the launch goes on.
    while (film && film->IsInitialized()) {
        if (film->IsHidePreloader()) PreloaderUI->Disable();
        co_yield 0;
    }
}

} // namespace Game::Client::Engine::Fight::Tutorial
