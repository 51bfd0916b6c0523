/*
 * Turns a character's state into the texts, sprite names and fill values of his card. The methods
 * read Character() without checking it, so it has to be set before the card is shown. They also
 * lean on one another: IsSoonLabelShowed empties the name and decides the description, while the
 * highest level or rank replaces the counts with a fixed label and a full bar.
 */
#include "Game/Client/Engine/UI/ViewModels/Arsenal/CharacterCard.h"

#include "Core/Base/Ascii.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"

namespace Game::Client::Engine::UI::ViewModels::Arsenal {

MEMBERS(CharacterCard);

std::string CharacterCard::AvatarSprite() const {
    const int skin = Character()->CharacterDef().DefaultItems->Skin;
    // A skin of 0 gives an empty string, not a sprite named 0.
    return skin != 0 ? std::to_string(skin) : "";
}

std::string CharacterCard::NameLabel() const {
    return IsSoonLabelShowed() ? "" : Localize(fmt::format("CHARACTER_{}_NAME", Character()->Id()));
}

std::string CharacterCard::Rareness() const {
    return Core::NameOf(Character()->CharacterDef().Rareness);
}

std::string CharacterCard::RarenessLabel() const {
    // The key needs capitals: a rareness named Epic would ask for RARENESS_EPIC_NAME.
    return Localize(fmt::format("RARENESS_{}_NAME", Core::ToUpper(Rareness())));
}

std::string CharacterCard::AttentionMarkerSprite() const {
    return MarkerSprite(_profile->AttentionMarkersCalculator().GetMarkerForCharacter(Character()->Id()));
}

std::string MarkerSprite(UserProfile::AttentionMarkerType marker) {
    using enum UserProfile::AttentionMarkerType;
    // Has to be empty, because IsAttentionMarkerActive judges by the string alone.
    if (marker == None) return "";
    // This marker and the next share another's picture, so NewBattleEquipment ends as
    // Icons-icon_marker_newcharacter.
    if (marker == NewBattleEquipment) marker = NewCharacter;
    if (marker == CustomizationWithEnoughCards) marker = NewCustomization;
    return "Icons-icon_marker_" + Core::ToLower(Core::NameOf(marker));
}

bool CharacterCard::IsLevelUpAvailable() const {
    // Cards alone are counted, not the price, which ArsenalUpgradeViewModel checks for its button.
    // Exactly the required number is enough.
    return IsCharacterActive() && !Character()->IsLevelMaximum() &&
           Character()->Cards() >= Character()->RequireCards();
}

std::string CharacterCard::LevelProgressBarLabel() const {
    if (Character()->IsLevelMaximum()) return Localize("MAXIMUM_LABEL");
    // The label isn't capped as the bar is: 30 cards of 20 read 30/20 beside a full bar.
    return fmt::format("{}/{}", Character()->Cards(), Character()->RequireCards());
}

float CharacterCard::LevelProgressBarFillValue() const {
    // With 15 cards of 20 the bar is filled to 0.75.
    return Character()->IsLevelMaximum() ? 1 : Share(Character()->Cards(), Character()->RequireCards());
}

std::string CharacterCard::RankProgressLabel() const {
    if (Character()->IsRankMaximum()) return Localize("MAXIMUM_LABEL");
    return fmt::format("{}/{}", Character()->Reputation(), Character()->RequireReputation());
}

float CharacterCard::RankProgressValue() const {
    return Character()->IsRankMaximum() ? 1
                                        : Share(Character()->Reputation(), Character()->RequireReputation());
}

std::string CharacterCard::CharDifficultyProgressLabel() const {
    return UserProfile::CharDifficultyLevelHelper::GetDifficultyProgressBarLabel(
        *_localizer, Character()->LeagueLevel(), Character()->LeagueProgressInPercents(),
        Character()->MaxLeagueLevel());
}

bool CharacterCard::IsSoonLabelShowed() const {
    return Character()->CharacterDef().IsHiddenInArsenal;
}

std::string CharacterCard::CardDescriptionLabel() const {
    // The order of these checks matters. An announced character is told to be in progress even
    // when he is locked, an owned one needs no text, and one who waits in the battle pass gets
    // that message in place of his usual way of receiving.
    if (IsSoonLabelShowed()) return Localize("IN_PROGRESS_LABEL");
    if (!Character()->IsLocked()) return "";
    if (_battlePass->IsWaiting(Character()->StuffId())) return Localize("CHARACTER_WAITS_IN_PASS");
    return Localize("CHARACTER_WAY_OF_RECEIVING_" +
                    Core::ToUpper(Core::NameOf(Character()->CharacterDef().WayOfReceiving)));
}

} // namespace Game::Client::Engine::UI::ViewModels::Arsenal
