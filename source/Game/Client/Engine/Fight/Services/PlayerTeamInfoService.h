#pragma once

#include "Game/Client/Fight/Actors/Player.h"
#include "Kit/Assets/DataAsset.h"
#include "Kit/Base/Color.h"

namespace Game::Client::Engine::Fight::Services {

using namespace Common::Fight;

/// The colours of oneself, one's mates and all others.
class PlayerTeamInfoServiceSettings : public Kit::DataAsset {
    CLASS(PlayerTeamInfoServiceSettings, Kit::DataAsset)
    FIELD(CurrentPlayerColor, Kit::Color) = Kit::Color::White;
    FIELD(TeammateColor, Kit::Color) = Kit::Color::White;
    FIELD(EnemyColor, Kit::Color) = Kit::Color::White;

public:
    static constexpr const char* ResourceId = "core_system_battle_settings_playerteaminfoservicesettings";
};

/// Who somebody is to the player of this phone.
class PlayerTeamInfoService final {
    CLASS(PlayerTeamInfoService)
public:
    PlayerTeamInfoService(const Domain& domain, Core::Ref<const PlayerTeamInfoServiceSettings> settings)
        : _domain(domain)
        , _settings(std::move(settings)) {}

    /// None until he is there.
    Link<Client::Fight::Actors::Player> CurrentPlayer() const;
    Kit::Color GetTeamColorByPlayerNetId(uint8_t netId) const;
    Kit::Color GetTeamColorByTeamId(int teamId) const;
    bool IsCurrentPlayerTeam(int teamId) const;
    /// Also the player himself; nobody who has left.
    bool IsTeammate(uint8_t netId) const;

private:
    const Domain& _domain;
    Core::Ref<const PlayerTeamInfoServiceSettings> _settings;
};

} // namespace Game::Client::Engine::Fight::Services
