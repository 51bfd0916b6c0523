/*
 * Gives the customization screen its definitions and sends its changes to the server. The
 * definitions come by reference from the shared facade, without a copy. Both requests reduce the
 * reply to whether its status is Ok, and nothing is changed locally here.
 */
#include "Game/Client/Contexts/Player/CustomizeContext.h"

#include "Game/Common/Definitions/BaseDataFacade.h"

namespace Game::Client::Contexts {

MEMBERS(CustomizeContext);

using Common::Definitions::BaseDataFacade;
using namespace Common::Definitions::Models::Inventory;
using Common::Protocol::StatusCode;

const Common::Definitions::Models::Defs<CharacterDef>& CustomizeContext::CharacterDefs() const {
    return BaseDataFacade::Instance().CharacterDefs();
}

const Common::Definitions::Models::Defs<PerkDef>& CustomizeContext::PerkDefs() const {
    return BaseDataFacade::Instance().PerkDefs();
}

const Common::Definitions::Models::Defs<WeaponDef>& CustomizeContext::WeaponDefs() const {
    return BaseDataFacade::Instance().WeaponDefs();
}

const Common::Definitions::Models::Defs<CustomizationCollectionDef>&
CustomizeContext::CollectionDefs() const {
    return BaseDataFacade::Instance().CustomizationCollectionDefs();
}

const Common::Definitions::InventorySharedModel& CustomizeContext::InventoryModel() const {
    return BaseDataFacade::Instance().InventoryModel();
}

// Sends just the items that changed, by type, for the given character, who needn't be the selected
// one as far as this method is concerned. An empty map is sent as it is.
Core::Rx::Observable<bool>
CustomizeContext::SaveSelectedItems(const std::map<InventoryItemType, int>& changedItems,
                                    int targetCharacterId) {
    Common::Protocol::SelectInventoryC2S request;
    // Copied entry by entry into the message's own container; the map has one id for each type, so
    // no entry overwrites another.
    for (const auto& [type, id] : changedItems) request.SelectedItems[type] = id;
    request.TargetCharacterId = targetCharacterId;
    return Ask(request, [](const auto& reply) { return reply->StatusCode == StatusCode::Ok; });
}

// Any status but Ok gives false, so the caller can't tell the reasons for a refusal apart.
Core::Rx::Observable<bool> CustomizeContext::UpgradeItem(int itemId) {
    Common::Protocol::UpgradeInventoryItemC2S request;
    request.ItemId = itemId;
    return Ask(request, [](const auto& reply) { return reply->StatusCode == StatusCode::Ok; });
}

} // namespace Game::Client::Contexts
