/*
 * Adds to the frame loop of BaseBattleRoom what a match against a server needs: a UDP client that
 * may be missing, a battle network made with or without it, a game session and a subscription to
 * the results. The players and the squad are read from the room's descriptor and not copied. The
 * network exists from the constructor on, the session and the subscription only from Build.
 */
#pragma once

#include "Game/Client/ClientSide/ClientGameSession.h"
#include "Game/Client/ClientSide/Ether/ClientBattleNetwork.h"
#include "Game/Client/Fight/Contexts/IMatchContext.h"
#include "Game/Client/Fight/Rooms/BaseBattleRoom.h"
#include "Game/Client/HighScores/IHighScoreService.h"
#include "Game/Client/UserProfile/CharDifficultyLevelCalculator.h"

namespace Game::Client::Fight::Rooms {

using Common::Protocol::RoomTypeCode;
using Common::Protocol::UserProfileBattleEntry;

/// A match against a fight server, over UDP or over the connection to the meta server.
class BattleRoom final : public BaseBattleRoom {
    CLASS(BattleRoom, BaseBattleRoom, Client::Rooms::RoomAttribute<RoomTypeCode::Battle>)
public:
    BattleRoom(::Core::Dep<Messaging::IGameServerApi> gameServerApi,
               ::Core::Maybe<Client::Contexts::IContextsManager> contextManager,
               ::Core::Dep<::Core::Coroutines::ICoroutineManager> coroutineManager,
               ::Core::Dep<Helpers::PrivateUserProfileData> user,
               ::Core::Maybe<GameServer::IUdpClient> udpClient,
               ::Core::Maybe<HighScores::IHighScoreService> highScoreService,
               ::Core::Dep<App::IErrorHandler> errorHandler, ::Core::Dep<::Core::ILogger> log,
               RoomDescriptorRef descriptor, const JoinContext& context);

    // Refers into the descriptor. An entry may be empty, so callers check each one before use.
    const ::Core::List<::Core::Box<UserProfileBattleEntry>>& Players() const {
        return PvpDescriptor().Players;
    }
    int64_t SquadId() const { return PvpDescriptor().SquadId; }

    void StartSession() override;

protected:
    std::span<const std::string_view> SupportedContexts() const override;
    void Build() override;
    void Poll() override;
    void OnDispose() override;

private:
    using Pvp = Client::Rooms::RoomExtendDescriptor::PVP;

    // Casting to a reference throws on another kind of descriptor, which the constructor has
    // already ruled out.
    const Pvp& PvpDescriptor() const { return dynamic_cast<const Pvp&>(*BaseDescriptor); }
    const UserProfileBattleEntry& OwnEntry() const;
    void ListenToLink();
    void DoStartSession();
    void HandleMatchResult(const ::Core::Ref<const Common::Protocol::MatchResultsS2C>& message);
    void EndMatch(const Common::Protocol::MatchResultsS2C& message);
    std::vector<Fight::Contexts::PlayerMatchResult>
    ReadResults(const Common::Protocol::MatchResultsS2C& message) const;
    Fight::Contexts::PlayerMatchResult
    ReadResult(const Common::Entities::MatchResult::PlayerMatchResultDto& row) const;

    // A copy, since the constructor only gets a reference. It may be empty, and StartSession then
    // goes without UDP.
    const JoinContext _context;
    const ::Core::Ref<GameServer::IUdpClient> _udpClient; // empty where UDP can't be used
    const ::Core::Maybe<HighScores::IHighScoreService> _highScoreService;
    ::Core::Maybe<UserProfile::CharDifficultySnapshotContainer> _difficultySnapshot = ::Core::Service;
    // Made from _udpClient, so it must stay declared after it: members are initialised in the
    // order of their declaration.
    const ::Core::Ref<ClientSide::Ether::ClientBattleNetwork> _battleNetwork;
    ::Core::EventBase::Token _onConnected = 0;
    ::Core::EventBase::Token _onNetworkError = 0;
    ::Core::EventBase::Token _onDisconnected = 0;
    // Empty until Build makes it. DoStartSession uses it without a check, so Build must have come
    // first.
    std::unique_ptr<ClientSide::ClientGameSession> _gameSession;
    ::Core::Ref<::Core::IDisposable> _onResults;
    // Set by the first DoStartSession and never cleared, so the room sends its ready message once.
    bool _isSessionStarted = false;
};

} // namespace Game::Client::Fight::Rooms
