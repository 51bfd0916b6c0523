#pragma once

#include "Game/Client/Fight/Contexts/MatchContext.h"
#include "Game/Client/Rooms/IRoomController.h"
#include "Game/Client/UI/Models/AccountLink/AccountLinkModel.h"

namespace Game::Client::Fight::UI::MainHUD {

/// Lets a new player leave the first matches: he has played before, or friends wait for him. Meanwhile the
/// match stands still.
class MainHUDNewAccountButtonsSubModel final : public Client::UI::Models::AccountLink::AccountLinkModel {
    CLASS(MainHUDNewAccountButtonsSubModel, Client::UI::Models::AccountLink::AccountLinkModel)
public:
    void LinkAccount(Auth::IAccountLinkProvider::FnChangeUser fnChangeUser);
    /// The screen lets the match go on when it closes; `open` says whether there is one.
    void ShowInputCode(std::function<bool()> open);

protected:
    void OnInitialize() override;

private:
    /// Once the match stands still; at once where there is none.
    void Pause(std::function<void()> then);
    Core::Coroutines::Coroutine GoOnAfterLink();
    Core::Coroutines::Coroutine GoOn();

    const Core::Dep<Client::Rooms::IRoomController> _rooms = Core::Service;
    Core::Ref<Contexts::MatchContext> _match; // empty outside of battle rooms
};

} // namespace Game::Client::Fight::UI::MainHUD
