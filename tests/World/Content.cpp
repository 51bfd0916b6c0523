/*
 * Builds one set of definitions in memory and holds it for as long as a Content lives. Make fills
 * in the character, his skin, the weapons, the perk and an attribute table, then lets the caller
 * change the finished set before it is handed on.
 */
#include "tests/World/Content.h"

namespace World {

using namespace Game::Common::Definitions;
using Models::Attributes::AttributeDef;
using Models::Attributes::AttributeType;
using namespace Models::Inventory;

namespace {

Models::Dto::DefinitionsDto Make(const std::function<void(Models::Dto::DefinitionsDto&)>& change) {
    auto character = WithId<CharacterDef>(Content::Character);
    // With the BackwardsSpeed of 0.5 below, 4 gives 2 when he walks backwards.
    character.AttributeBaseValues = {{AttributeType::PlayerMovementSpeed, 4},
                                     {AttributeType::PlayerMaxHealth, 100}};
    auto skin = WithId<CharacterSkinDef>(Content::Skin);
    skin.CharacterId = Content::Character;
    // Aims for 0 ms, waits 100, shoots for 120.
    auto main = WithId<WeaponDef>(Content::MainWeapon);
    main.BeforeShootDelayMs = 100;
    main.Bullet = WeaponDef::BulletInfo{.FlyDistance = 6, .Velocity = 20, .Radius = 0.1f};
    main.AttributeBaseValues = {{AttributeType::WeaponShootDelayMs, 120},
                                {AttributeType::WeaponShootDistance, 6}};
    // The copy has the settings made to main so far, and only the id differs. A later change to
    // one of the two does not reach the other.
    auto rage = main;
    rage.Id = Content::RageWeapon;

    Models::Dto::DefinitionsDto definitions{
        .Customization =
            Models::Dto::DefinitionCustomizationDto{
                .CharacterDefs = {{Content::Character, character}},
                .WeaponDefs = {{main.Id, main}, {rage.Id, rage}},
                .PerkDefs = {{Content::Perk, WithId<PerkDef>(Content::Perk)}},
                .CharacterSkinDefs = {{Content::Skin, skin}},
                .WeaponSkinDefs = {{Content::WeaponSkin, WeaponSkinDef{.Id = Content::WeaponSkin,
                                                                       .Animations = Core::New,
                                                                       .Bullet = Core::New}}}},
        .Battle = Models::Dto::DefinitionBattleDto{.CommonSettings = Core::New,
                                                   .PlayerDef = Models::PlayerDef{.BackwardsSpeed = 0.5f}},
        .Attribute = Core::New};
    auto& attributes = definitions.Attribute->Attributes = Core::New;
    // Each attribute type gets a definition, with a limit far above the values used here, so that
    // a lookup finds one.
    for (const auto& [name, type] : Core::EnumOf<AttributeType>().Members()) {
        AttributeDef def;
        def.Type = static_cast<AttributeType>(type);
        def.MaxValue = 1'000'000;
        attributes[def.Type] = def;
    }
    // Has to follow the loop, which makes the entry and would replace one made earlier.
    attributes[AttributeType::WeaponBurstCount]->BaseValue = 1;
    definitions.Attribute->AttributeModifiers = Core::New;
    change(definitions);
    return definitions;
}

} // namespace

Content::Content(std::function<void(Models::Dto::DefinitionsDto&)> change) : _definitions(Make(change)) {}

} // namespace World
