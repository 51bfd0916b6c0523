#pragma once

#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/Stuff/ClientStuffType.h"
#include "Game/Common/Definitions/Enums/RarenessCode.h"
#include "Game/Common/Definitions/Enums/ResourceType.h"
#include "Game/Common/Definitions/Models/Chests/ChestDef.h"

namespace Game::Client::Stuff {

/// What there is to show of a reward, a good or a prize. Templates bind to it.
class StuffData : public Core::Rx::ReactiveObject {
    CLASS(StuffData, Core::Rx::ReactiveObject)
    FIELD(Type, ClientStuffType) = ClientStuffType::None;
    FIELD(StuffId, int) = 0;
    FIELD(Id, int) = 0; // of the character, item, chest …
    FIELD(Amount, int) = 0;
    FIELD(Rareness, Common::Definitions::Enums::RarenessCode) =
        Common::Definitions::Enums::RarenessCode::Regular;
    FIELD(LabelLocalizationKey, std::string);
    FIELD(DescriptionLocalizationKey, std::string);

    FIELD(CharacterId, int) = 0; // whose it is; 0 for what everybody can use
    FIELD(ResourceType, Common::Definitions::Enums::ResourceType) =
        Common::Definitions::Enums::ResourceType::Undefined;
    FIELD(CurrentAmount, int) = 0;       // how many the player has
    FIELD(MultiplicationValue, int) = 0; // by how much it multiplies; a safe adds so many percent
    FIELD(ChestType, Common::Definitions::Models::Chests::ChestType) =
        Common::Definitions::Models::Chests::ChestType::Regular;
    FIELD(ChestSkinName, std::string);
    FIELD(SetData, std::vector<Core::Ref<StuffData>>); // the things of a set
};

/// The things of a set, or the one thing that it is; nothing of nothing.
std::vector<Core::Ref<StuffData>> ItemsOf(const Core::Ref<StuffData>& data);

} // namespace Game::Client::Stuff
