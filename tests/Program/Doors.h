/*
 * A fixed table of short names and scene paths, so that tests can go through the pages of the hub
 * one by one.
 */
#pragma once

namespace Code {

/// A button of the hub, below the canvas, and what it leads to.
struct Door {
    const char *Name, *Button;
};
// The paths leave out the leading "Canvas/", which has to be put before them to find the object.
// Names also serve as picture names, so they must differ.
constexpr Door Pages[] = {{"profile", "Hub/TitleScreen/Avatar"},
                          {"shop", "Hub/TitleScreen/TilesLeft/Shop/Body"},
                          {"arsenal", "Hub/TitleScreen/TilesLeft/Arsenal/Body"},
                          {"quests", "Hub/TitleScreen/TilesLeft/Quests/Body"},
                          {"friends", "Hub/TitleScreen/TilesRight/SocialFriend/Body"},
                          {"team", "Hub/TitleScreen/TilesRight/SocialTeam/Body"},
                          {"trophyroad", "Hub/TitleScreen/TrophyRoad/Body"},
                          {"championship", "Hub/TitleScreen/Championship/Body"},
                          {"pass", "Hub/TitleScreen/BattlePass/Body"},
                          {"modes", "Hub/TitleScreen/GameMode/Body"},
                          {"looks", "Hub/TitleScreen/Customize/Body"}};

} // namespace Code
