#pragma once

#include "Game/Client/Fight/RxFacade/IRxRavuvevaFacade.h"
#include "Game/Common/Definitions/Enums/GameModeIdent.h"

namespace Game::Client::Fight::UI::MainHUD {

using Common::Base::Vector2;
using Common::Definitions::Enums::GameModeCode;
using RxFacade::IRxRavuvevaFacade;
using RxFacade::RxGameMode;

/// What of the HUD is shown. Bits.
ENUM(MainHudPartsEnum, int, None = 0, Minimap = 1, Timer = 2, Avatar = 4, MovementStick = 8, AttackStick = 16,
     WeaponSwitching = 32, Perk1 = 64, Perk2 = 128, WeaponAmmo = 256, RageMode = 512, CoopTeamScore = 1024,
     LamaTeamScore = 2048, NewAccountButtons = 4096, All = -1);

ENUM(MainHUDMarkersType, int, Leader, Collector, LamaBase, Lama, Flag, FlagBox, Train);

/// Where the player has to go, seen from where he stands.
struct Objective {
    MainHUDMarkersType Type = MainHUDMarkersType::Leader;
    Vector2 Distance;
};

/// What a game mode tells the player: a row of HudModes.cpp.
struct HudMode {
    GameModeCode Mode;
    int Parts; // bits of MainHudPartsEnum

    struct {
        std::string_view State; // how the greeting looks
        std::string_view Goal;  // a locale key, which may have a place for the target score
    } Start;

    /// The last seconds are counted aloud.
    int FinalSeconds = 30;
    /// Whether the clock shows, too, that the match is about to end.
    bool (*IsFinalTimer)(IRxRavuvevaFacade& match) = nullptr;
    std::optional<Objective> (*FindObjective)(IRxRavuvevaFacade& match) = nullptr;
    /// A locale key with its values; see ToLocalizedFormatString. There is a leader since a moment ago, or
    /// not.
    std::string (*Target)(IRxRavuvevaFacade& match, bool isLeaderNew) = nullptr;

    /// The clock and all players stand at the top, with no scores of teams between them.
    bool HasHeader() const {
        constexpr int header =
            static_cast<int>(MainHudPartsEnum::Timer) | static_cast<int>(MainHudPartsEnum::Avatar);
        return (Parts & header) == header;
    }

    static const HudMode& Of(GameModeCode mode);
};

} // namespace Game::Client::Fight::UI::MainHUD
