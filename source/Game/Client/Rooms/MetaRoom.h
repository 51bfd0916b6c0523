/*
 * Ties the social and high score services to the time that the player spends in this room: they
 * are enabled when it is initialized and paused when it is disposed.
 */
#pragma once

#include "Game/Client/HighScores/IHighScoreService.h"
#include "Game/Client/Rooms/BaseRoom.h"
#include "Game/Client/Social/ISocialServiceFriends.h"
#include "Game/Client/Social/ISocialTeamService.h"

namespace Game::Client::Rooms {

/// The main menu.
class MetaRoom : public BaseRoom {
    // RoomFactory finds the class by this mark; without it, making a room of type Meta would fail.
    CLASS(MetaRoom, BaseRoom, RoomAttribute<RoomTypeCode::Meta>)
public:
    MetaRoom(Core::Dep<Messaging::IGameServerApi> gameServerApi,
             Core::Maybe<Contexts::IContextsManager> contextManager,
             Core::Maybe<Social::ISocialTeamService> socialTeamService,
             Core::Maybe<Social::ISocialServiceFriends> socialServiceFriends,
             Core::Maybe<HighScores::IHighScoreService> highScoreService, Core::Dep<Core::ILogger> log,
             RoomDescriptorRef descriptor, const JoinContext& context);

protected:
    std::span<const std::string_view> SupportedContexts() const override;
    void OnInitialize() override { ChangeServices(Services::ApiService::Mode::Enabled); }
    // Runs while the contexts still exist, since BaseRoom disposes of them afterwards.
    void OnDispose() override { ChangeServices(Services::ApiService::Mode::Paused); }

private:
    void ChangeServices(Services::ApiService::Mode mode);

    // Holds just the services that were there when the room was made.
    std::vector<Core::Ref<Services::IApiService>> _services;
};

} // namespace Game::Client::Rooms
