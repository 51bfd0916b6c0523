/*
 * Names the features of this room and gathers the online services that depend on it. The services
 * get their new mode when the room begins and when it ends, through the hooks that BaseRoom calls.
 */
#include "Game/Client/Rooms/MetaRoom.h"

namespace Game::Client::Rooms {

MEMBERS(MetaRoom);

MetaRoom::MetaRoom(Core::Dep<Messaging::IGameServerApi> gameServerApi,
                   Core::Maybe<Contexts::IContextsManager> contextManager,
                   Core::Maybe<Social::ISocialTeamService> socialTeamService,
                   Core::Maybe<Social::ISocialServiceFriends> socialServiceFriends,
                   Core::Maybe<HighScores::IHighScoreService> highScoreService, Core::Dep<Core::ILogger> log,
                   RoomDescriptorRef descriptor, const JoinContext&)
    : BaseRoom(std::move(gameServerApi), std::move(contextManager), std::move(log), std::move(descriptor)) {
    // Each of the three may be absent. Only those that are there get into the list, so
    // ChangeServices needs no test for null.
    if (highScoreService) _services.push_back(Core::Ref<HighScores::IHighScoreService>(highScoreService));
    if (socialTeamService) _services.push_back(Core::Ref<Social::ISocialTeamService>(socialTeamService));
    if (socialServiceFriends)
        _services.push_back(Core::Ref<Social::ISocialServiceFriends>(socialServiceFriends));
}

std::span<const std::string_view> MetaRoom::SupportedContexts() const {
    // BaseRoom passes these names to the contexts manager, so each must match the class name of
    // its context. The array is static because the span must outlive the call.
    static constexpr std::string_view contexts[] = {
        "TitleScreenContext", "EditProfileContext",    "AntiModeContext",  "TrophyRoadContext",
        "OfferContext",       "BattlePassContext",     "ArsenalContext",   "TreasuryContext",
        "CustomizeContext",   "UniversalCardsContext", "ShopContext",      "DailyLoginRewardContext",
        "QuestsContext",      "ProfileContext",        "BonusGiftContext", "ChampionshipContext",
        "VipPassContext",     "DecorationContext"};
    return contexts;
}

// Goes in the order of the constructor: high scores, teams, friends.
void MetaRoom::ChangeServices(Services::ApiService::Mode mode) {
    for (const auto& service : _services) service->ChangeState(mode);
}

} // namespace Game::Client::Rooms
