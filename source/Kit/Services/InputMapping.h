#pragma once

#include <string>
#include <vector>

namespace Kit {

/// Keys and mouse buttons by which the game is played on a PC, as the platform shows them to the player.
struct InputMap {
    struct Action {
        int Id;
        std::string Label;
        int Key = 0;   // an Android key code, or
        int Mouse = 0; // the platform's number of a mouse action
    };
    struct Group {
        int Id;
        std::string Label;
        std::vector<Action> Actions;
    };

    std::string Version;
    std::vector<Group> Groups;
};

/// Of platforms that run phone games on a PC.
class InputMapping {
public:
    virtual ~InputMapping() = default;
    virtual void SetMap(const InputMap& map) = 0;
    virtual void ClearMap() = 0;
};

} // namespace Kit
