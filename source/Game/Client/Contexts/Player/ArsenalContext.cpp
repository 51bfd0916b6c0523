/*
 * Presents the game's characters together with the player's progress in them, and sends his
 * choices to the server. OnInitialize makes one RxArsenalCharacter for each character definition;
 * each joins its fixed definition with the player's record, if there is one. The costs of the next
 * rank and level come from lists of steps and stay at the last step once the end is reached. The
 * requests don't change the characters here; these show what the profile holds when they are read.
 */
#include "Game/Client/Contexts/Player/ArsenalContext.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/StuffModel.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/ItemUpgradeLevelsDef.h"

namespace Game::Client::Contexts {

MEMBERS(RxArsenalCharacter);
MEMBERS(ArsenalContext);

using Common::Definitions::BaseDataFacade;
using Common::Definitions::Enums::InventoryItemType;

namespace {

// The step at the index, or the last one when the index lies beyond the end. Of 3 steps, index 1
// gives the second and index 5 gives min(5, 2) = 2, the third. The list must hold at least one
// step, since size() - 1 is unsigned and wraps round at 0.
template <class T> const T& OrLast(const Core::List<Core::Box<T>>& steps, int index) {
    return *steps[std::min(static_cast<size_t>(index), steps.size() - 1)];
}

} // namespace

int RxArsenalCharacter::StuffId() const {
    using namespace Common::Definitions::Enums;
    return BaseDataFacade::Instance()
        .StuffModel()
        .GetStuffDef(StuffTypeCode::Character, SlotCode::InventorySelf, _id)
        .Id;
}

const Common::Definitions::Models::Inventory::CharacterDef& RxArsenalCharacter::CharacterDef() const {
    return BaseDataFacade::Instance().CharacterDefs().At(_id);
}

const Core::List<Core::Box<Common::Definitions::Models::Inventory::CharacterRankDef>>&
RxArsenalCharacter::RankDefs() const {
    return BaseDataFacade::Instance().CharacterRankDefs();
}

Core::Ptr<const Common::Definitions::Models::Attributes::AttributeValueTextRepresentationDef>
RxArsenalCharacter::TextRepresentationDef() const {
    return BaseDataFacade::Instance().AttributeValueTextRepresentationDef();
}

// The record is fetched once and kept in a local, so level and rank come from the same one. A
// character that isn't owned gets the default info.
CharacterLeagueAndDifficultyInfo RxArsenalCharacter::League() const {
    const auto owned = Owned();
    return owned ? UserProfile::CharDifficultyLevelCalculator().GetCharLeagueAndDifficultyInfo(owned->Level,
                                                                                               owned->Rank)
                 : CharacterLeagueAndDifficultyInfo();
}

int RxArsenalCharacter::MaxLeagueLevel() const {
    return Owned() ? UserProfile::CharDifficultyLevelCalculator().GetMaxLeagueLevel() : 0;
}

// For a character that isn't owned an empty record is passed in, so the result shows what he comes
// with.
UserProfile::WornItems RxArsenalCharacter::Worn() const {
    const auto owned = Owned();
    return UserProfile::WornItems::Of(_id, owned ? *owned : Common::Entities::Inventory::UserCharacterDto());
}

Client::PlayerDescriptor RxArsenalCharacter::PlayerDescriptor() const {
    return Worn().Look();
}

// Step n holds what leads from rank n to rank n + 1. With 5 steps, rank 4 reads the last one, and
// rank 5, which is the maximum, reads it again.
int RxArsenalCharacter::RequireReputation() const {
    return OrLast(RankDefs(), Rank()).Reputation;
}

bool RxArsenalCharacter::IsRankMaximum() const {
    return Rank() >= static_cast<int>(RankDefs().size());
}

// Here the step at index n holds the cost of reaching level n, hence the + 1, unlike the ranks.
// With 10 steps the highest level is 9: level 8 reads step 9, and level 9 asks for step 10 and
// gets step 9 again.
int RxArsenalCharacter::RequireCards() const {
    return OrLast(CharacterDef().UpgradeRequirementsDefs(), Level() + 1).CardsAmount;
}

int RxArsenalCharacter::RequireVudovaz() const {
    return OrLast(CharacterDef().UpgradeRequirementsDefs(), Level() + 1).VudovazAmount;
}

// One less than the number of steps, because levels count from 0 and step 0 belongs to level 0.
int RxArsenalCharacter::MaxLevel() const {
    return static_cast<int>(CharacterDef().UpgradeRequirementsDefs().size()) - 1;
}

void ArsenalContext::OnInitialize() {
    // Emptied first because emplace keeps an existing entry; a second run would otherwise leave
    // the old objects in place.
    _characters.clear();
    for (const auto& [id, def] : BaseDataFacade::Instance().CharacterDefs())
        _characters.emplace(id, Core::Make<RxArsenalCharacter>(_profile, id));
}

// Sends the character as the sole changed item. Any reply is told as Success, as its content isn't
// looked at.
Core::Rx::Observable<UpdateInventoryStatus> ArsenalContext::SelectCharacter(int characterId) {
    Common::Protocol::SelectInventoryC2S request;
    request.SelectedItems[InventoryItemType::Character] = characterId;
    return Ask(request, [](const auto&) { return UpdateInventoryStatus::Success; });
}

Core::Rx::Observable<UpdateInventoryStatus> ArsenalContext::UpgradeCharacter(int characterId) {
    Common::Protocol::UpdateCharacterC2S request;
    request.CharacterId = characterId;
    return Ask(request, [](const auto& reply) { return reply->Status; });
}

// Nothing is returned to the caller; the outcome goes to the log and, if the server agrees, into
// the record of the tried character.
void ArsenalContext::TryCharacter(int characterId) {
    Common::Protocol::TryCharacterC2S request;
    request.CharacterId = characterId;
    Ask(request, [](const auto& reply) { return reply->Status; })
        .Subscribe(
            [this, characterId](auto status) {
                Log->Info("TryCharacter[{0}] {1}", characterId, status);
                // The tried character's service is optional, so it is tested before the id is
                // written. On any other status the former id stays.
                if (_tried && status == StatusCode::Ok) _tried->Id = characterId;
            },
            [this](const std::exception_ptr& error) { Log->Error("TryCharacter", error); });
}

} // namespace Game::Client::Contexts
