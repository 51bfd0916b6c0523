#pragma once

#include "Game/Common/Base/IntegerInterval.h"
#include "Game/Common/Definitions/Enums/RarenessCode.h"

namespace Game::Common::Definitions::Models::Chests {

/// Texts and sounds are found by these names.
ENUM(ChestType, int, Regular, Big, Epic, Customize, ChampionshipRegular, ChampionshipBig, ChampionshipEpic,
     LuckyWheel);

struct ChestItem {
    RECORD(ChestItem);

    int StuffId = 0;
    int Group = 0;
    int Weight = 0;
    Core::Box<Base::IntegerInterval> AmountInterval = Base::IntegerInterval{1, 1};
};

struct ChestDef {
    RECORD(ChestDef);

    int Id = 0;
    Core::List<Core::Box<ChestItem>> Items; // the server draws from them
    Chests::ChestType ChestType = Chests::ChestType::Regular;
    Enums::RarenessCode Rareness = Enums::RarenessCode::Regular;
};

/// Chests that come one after the other.
struct ChestSequenceDef {
    RECORD(ChestSequenceDef);

    int Id = 0;
    bool IsCommon = false;
    Chests::ChestType ChestType = Chests::ChestType::Regular; // as which it is shown
    Core::List<int> ChestIds;
    int NextSequenceId = -1;     // -1 for none
    int PreviousSequenceId = -1; // -1 for none
    Enums::RarenessCode Rareness = Enums::RarenessCode::Regular;
};

struct ChestTypeDef {
    RECORD(ChestTypeDef);
    ChestType Type = ChestType::Regular;
    Core::Text ChestSkinName;
};

} // namespace Game::Common::Definitions::Models::Chests
