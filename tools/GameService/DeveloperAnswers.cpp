/*
 * Registers the handlers for developer commands, provided that the settings allow them. Battle
 * commands go on to the sender's match; the others set up the next match, change the player or
 * send the client out of his room. In the switch a return means that the command was carried out,
 * and a break leads to the log line at the end.
 */
#include "Game/Common/Definitions/Enums/FeatureCodes.h"
#include "Game/Common/Protocol/CheatMessages.h"
#include "Game/Common/Protocol/RoomMessages.h"
#include "tools/GameService/Service.h"

namespace Tools::GameService {

using namespace Game::Common::Protocol;
using Game::Common::Definitions::Enums::FeatureCodes;
using Game::Common::Definitions::Enums::ResourceType;

void AddDeveloperAnswers(GameService::Service& service) {
    if (!service.Settings.AllowsDeveloperCommands) return;
    service.On<CheatDevModeCommandC2S>([&service](Connection& client, const auto& message) {
        service.Fights.RunCommand(client, message.Command);
    });
    service.On<CheatMetaGameC2S>([&service](Connection& client, const CheatMetaGameC2S& message) {
        using enum CheatMetaGameCommandCode;
        const int value = message.Value;
        switch (message.Command) {
        case ChangeBattleLocation: service.NextMatch.Location = value; return;
        case ChangeBattleLeague: service.NextMatch.League = value; return;
        case QuitRoom: {
            // Goes to the sender alone, with the value taken as the reason.
            QuitRoomS2C quit;
            quit.Reason = static_cast<QuitRoomReason>(value);
            return client.Send(quit);
        }
        case BoostResources:
            return service.ChangePlayer([](Player& player) {
                for (const auto type :
                     {ResourceType::Vudovaz, ResourceType::ZidaDurudud, ResourceType::DiverOdodadu})
                    player.Profile.Resources[type] += 10'000;
            });
        case ToggleFeature:
            if (value < 1 || value > ToEntityId(FeatureCodes::HighScores)) break; // no feature has that id
            return service.ChangePlayer([&](Player& player) {
                auto& features = player.Profile.AvailableFeatures;
                // Exclusive or flips the feature's bit, so the same command sent twice restores
                // what was there.
                features = static_cast<FeatureCodes>(
                    static_cast<uint64_t>(features) ^
                    static_cast<uint64_t>(Game::Common::Definitions::Enums::FromEntityId(value)));
            });
        default: break;
        }
        // Reached by commands without a case and by feature ids out of range.
        service.Settings.Log(fmt::format("Nothing follows from {} with {}", message.Command, value));
    });
}

} // namespace Tools::GameService
