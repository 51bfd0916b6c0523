/*
 * Lets the user join a team by its code during the tutorial. A successful join leads through Leave
 * to the meta room, a failed one brings the keyboard back. Leaving and closing both pass through
 * RunAction, which sets the match state first when there is a match. The subscriptions are tied to
 * the model's CompositeDisposable and end with it.
 */
#include "Game/Client/Engine/Fight/UI/Tutorial/TutorialTeamCodeInputViewModel.h"

#include "Core/Client/Engine/UI/Extensions.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Kit/Base/Time.h"

namespace Game::Client::Engine::Fight::UI::Tutorial {

MEMBERS(TutorialTeamCodeInputViewModel);

using Client::Rooms::RoomTypeCode;

void TutorialTeamCodeInputViewModel::OnInitialize() {
    const auto& room = *_rooms->Room();
    _tutorial = room.RequestContext<Contexts::ITutorialContext>();
    // In other rooms _match stays empty, and RunAction then acts at once.
    if (room.Type() == RoomTypeCode::Battle)
        _match = room.RequestContext<Client::Fight::Contexts::MatchContext>();
    _teams->Info()
        .Subscribe([this](const auto& info) {
            Core::Client::Engine::UI::Extensions::InfoMessage(*_screens, info->ToString());
        })
        .AddTo(Model->CompositeDisposable());
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
}

void TutorialTeamCodeInputViewModel::JoinButtonClickHandler() {
    Publish(Analytics::GameViewEventSocialTeamJoinButtonClick{.Placement = "JoinTeamByCodeSkipTutorial"});
    // Hidden while the answer is awaited.
    SetIsKeyboardVisible(false);
    _teams->JoinTeam(CodeInput())
        .Subscribe([this](bool hasJoined) {
            if (hasJoined)
                Leave();
            else
                SetIsKeyboardVisible(true); // for another try
        })
        .AddTo(Model->CompositeDisposable());
}

void TutorialTeamCodeInputViewModel::Leave() {
    // Each step waits for the one before: the tutorial is marked as shown, then the match state is
    // set, and only then do the time scale and the room change.
    _tutorial->SetTutorialShown(true)
        .Subscribe([this](bool) {
            RunAction([this] {
                Kit::Time::SetScale(1);
                _rooms->RoomJoin(RoomTypeCode::Meta); // which closes this screen
            });
        })
        .AddTo(Model->CompositeDisposable());
}

void TutorialTeamCodeInputViewModel::CloseClickHandler() {
    // While input is blocked the click is dropped, not kept for later.
    if (!IsInputBlocked()) RunAction([this] { Model->SafeDispose(); });
}

void TutorialTeamCodeInputViewModel::RunAction(std::function<void()> action) {
    if (!_match) return action();
    // The action runs whatever value comes back; it is moved into the subscription because the
    // answer may arrive after this method has returned.
    _match->SetMatchState(false)
        .Subscribe([action = std::move(action)](bool) { action(); })
        .AddTo(Model->CompositeDisposable());
}

} // namespace Game::Client::Engine::Fight::UI::Tutorial
