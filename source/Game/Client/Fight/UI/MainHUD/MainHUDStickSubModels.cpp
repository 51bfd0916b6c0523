/*
 * Passes what is written to a stick on to the fight and reads back what the sticks show.
 * OnPropertyChanged is the way out: it tells the tracker of actions and calls Send of the derived
 * stick. The other methods are the way back and read abilities, rage and the perk from the match,
 * with a fallback where the player has no rage or perk.
 */
#include "Game/Client/Fight/UI/MainHUD/MainHUDStickSubModels.h"

#include "Game/Common/Definitions/DefExtensions.h"
#include "Game/Common/Definitions/Models/Inventory/PerkSkinDef.h"

namespace Game::Client::Fight::UI::MainHUD {

using Common::Fight::Actors::Capabilities;

MEMBERS(MainHUDControlSubModel);
MEMBERS(MainHUDStickSubModel);
MEMBERS(MainHUDMoveStickSubModel);
MEMBERS(MainHUDAttackStickSubModel);
MEMBERS(MainHudMainAttackStickSubModel);
MEMBERS(MainHUDRageAttackStickSubModel);
MEMBERS(MainHUDPerkStickSubModel);

void MainHUDStickSubModel::OnPropertyChanged(const Core::Member& member) {
    MainHUDControlSubModel::OnPropertyChanged(member);
    // Members are told apart by their address.
    const bool isAction = &member == &ActionStateMember_();
    if (isAction) Tracker->TrackStickAction(StickType(), ActionState() != StickActionState::None);
    // Send takes the current values, so a new Axis goes out with the old ActionState if that is
    // written later. A changed ActivationState sends nothing.
    if (isAction || &member == &ZoneStateMember_() || &member == &AxisMember_()) Send();
}

bool MainHUDMoveStickSubModel::CanUse() const {
    return (Match->GetCurrentPlayer()->CurrentCapabilities() & Capabilities::Movement) != Capabilities::None;
}

bool MainHUDRageAttackStickSubModel::IsRageAvailable() const {
    return Match->GetCurrentPlayerRageWeapon() && Match->GetCurrentPlayer()->IsRageReady();
}

float MainHUDRageAttackStickSubModel::EnergyProgress() const {
    const auto rage = Match->GetCurrentRage();
    // Also keeps the division below from a maximum of zero. Otherwise 30 of 120 gives 0.25.
    if (!rage || rage->MaxEnergyCount() <= 0) return 0;
    return static_cast<float>(rage->CurrentEnergyCount()) / static_cast<float>(rage->MaxEnergyCount());
}

Core::Ref<RxFacade::RxPerk> MainHUDPerkStickSubModel::Perk() const {
    const auto& perks = Match->GetCurrentPerks();
    // Only the first perk has a stick.
    return perks.empty() ? nullptr : perks.front();
}

float MainHUDPerkStickSubModel::CooldownProgress() const {
    const auto perk = Perk();
    return perk ? perk->CooldownProgress() : 0;
}

bool MainHUDPerkStickSubModel::IsCooldownInProgress() const {
    const auto perk = Perk();
    return perk && perk->IsCooldownInProgress();
}

std::string MainHUDPerkStickSubModel::IconName() const {
    const auto perk = Perk();
    return perk && perk->PerkDef() ? Common::Definitions::DefExtensions::GetIconName(*perk->PerkDef()) : "";
}

std::string MainHUDPerkStickSubModel::FillColor() const {
    const auto perk = Perk();
    const auto skin = perk ? perk->PerkSkinDef() : nullptr;
    // White is used when the perk, its skin or the color is missing.
    return skin && !skin->FillColor.IsNil() ? skin->FillColor.String() : "#FFFFFF";
}

} // namespace Game::Client::Fight::UI::MainHUD
