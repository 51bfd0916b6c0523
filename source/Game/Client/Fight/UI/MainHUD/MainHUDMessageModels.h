#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Fight/GameEvents/MainHUD/GameEventMainHUDMessage.h"
#include "Game/Client/Fight/RxFacade/IRxRavuvevaFacade.h"
#include "Game/Client/Fight/UI/StartingMatch/StartingMatchModel.h"
#include "Game/Client/UI/Models/Profile/UserBadgesSubModel.h"

namespace Game::Client::Fight::UI::MainHUD {

using Client::UI::Models::Profile::UserBadgesSubModel;
using Core::Client::UI::ModelBase;
using GameEvents::MainHUD::GameEventMainHUDMessage;

class MainHUDMessageModel final : public ModelBase {
    CLASS(MainHUDMessageModel, ModelBase)
    PROPERTY(UserBadges, Core::Ref<UserBadgesSubModel>);

public:
    GameEventMainHUDMessage Message;
    int TargetScore() const { return _match->GetGameMode()->TargetScore(); }

protected:
    void OnInitialize() override {
        SetUserBadges(CreateSubModel<UserBadgesSubModel>());
        UserBadges()->UpdateUserBadgesInfo(Message.UserBadges, false);
    }

private:
    const Core::Dep<RxFacade::IRxRavuvevaFacade> _match = Core::Service;
};

/// Shows the banners that anybody publishes, one at a time. A new one takes the place of the one that is
/// shown; of those that wait, the most urgent comes first.
class MainHUDMessageContainerModel final : public ModelBase {
    CLASS(MainHUDMessageContainerModel, ModelBase)
    PROPERTY(IsVisible, bool) = false;

public:
    Core::Client::UI::ModelCollection<MainHUDMessageModel> Messages{*this};
    /// Banners take its place, so they wait until its goal was read.
    Core::Ref<StartingMatch::StartingMatchModel> Greeting;

protected:
    void OnInitialize() override;
    void OnDispose() override {
        _pending.clear();
        Messages.Clear();
    }

private:
    void Add(const GameEventMainHUDMessage& message);
    Core::Coroutines::Coroutine Show();

    std::vector<GameEventMainHUDMessage> _pending;
    Core::Ref<Core::Coroutines::CoroutineProcess> _showing;
};

} // namespace Game::Client::Fight::UI::MainHUD
