#pragma once

#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/Rooms/RoomView.h"

namespace Game::Client::Engine::Rooms {

/// The lobby. In a new player's first murble battles the loading screen stays in its place.
class MatchMakingRoomView final : public RoomView {
    CLASS(MatchMakingRoomView, RoomView, RoomViewFor<RoomTypeCode::MatchMaking>)
public:
    MatchMakingRoomView(const Core::Dep<RoomViewServices>& services, Core::Ref<BaseRoom> room)
        : RoomView(services, std::move(room)) {}

    bool HidePreloaderOnRoomEntered() const override { return _hasScreen; }

protected:
    RoomResources ResourcesOf(ResourcesType type) const override;
    bool ShowPreloaderProgressView() const override { return !IsOnboard(); }
    Core::Coroutines::Coroutine Launch() override;

private:
    bool IsOnboard() const;
    /// With two teams, and a screen of its own.
    bool IsCoop() const;

    Core::Dep<Core::Client::UI::IUIManager> _uiManager = Core::Service;
    bool _hasScreen = false;
};

/// Before the matches of the tutorial: only music, and the loading screen stays. Whatever is asked for in
/// this room is the tutorial's own.
class NewbieMatchMakingRoomView final : public RoomView {
    CLASS(NewbieMatchMakingRoomView, RoomView,
          RoomViewFor<RoomTypeCode::MatchMaking, GameModeCode::BattleNewbieCollectVudovaz,
                      GameModeCode::BattleNewbieKillAssist>)
public:
    using RoomView::RoomView;

    bool HidePreloaderOnRoomEntered() const override { return false; }

protected:
    RoomResources ResourcesOf(ResourcesType type) const override;
    std::string ResourceIdConverter(const std::string& resourceId) const override;
    bool ShowPreloaderProgressView() const override { return false; }
    Core::Coroutines::Coroutine Launch() override;
};

} // namespace Game::Client::Engine::Rooms
