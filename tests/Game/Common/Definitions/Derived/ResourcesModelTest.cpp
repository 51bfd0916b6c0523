/*
 * Checks which assets are listed for loading before a match and how large their pools are. One
 * function builds a world with a weapon pair, a skin, a perk, a pickup and a cutscene, and another
 * asks for the resources of a location and turns them into text. The expected lines are compared
 * in order, so a change in the order of collection fails the test as well as a change in content.
 * In each line the number after the colon is the pool size of one request, and the number in
 * brackets is the total over equal requests.
 */
#include "Game/Common/Definitions/Derived/ResourcesModel.h"

#include "Game/Common/Entities/Inventory/UserCharacterDto.h"
#include "tests/Game/Common/Definitions/TestDefinitions.h"

#include <gtest/gtest.h>

namespace Game::Common::Definitions::Derived {

using Enums::GameModeCode, Enums::GameModeConfigSlot;
using Models::Attributes::AttributeType;
using namespace Models::Inventory;

namespace {

constexpr int Location = 1203;

// The ids form a chain that the model has to follow: skin 6101 names character 6001 for the
// sounds, and weapon skins 10 and 11 for the bullet graphics "ball" and "bomb". The location has
// an empty list of enemy types, so the expected list holds nothing for enemies.
Models::Dto::DefinitionsDto Treasury() {
    auto weapon = WithId<WeaponDef>(2001);
    // These numbers agree with the expected pool of 2: a bullet crosses distance 10 at velocity 20
    // in 0.5 s, and with a shot every 250 ms two are in the air at once.
    weapon.Bullet = WeaponDef::BulletInfo{.Velocity = 20};
    // The postfix is appended to the graphics name of the weapon skin, turning "ball" into
    // "ball_small".
    weapon.GraphicsPostfixForClient = "_small";
    weapon.AttributeBaseValues = {{AttributeType::WeaponShootDistance, 10},
                                  {AttributeType::WeaponShootDelayMs, 250},
                                  {AttributeType::WeaponClipCells, 8}};
    // The rage weapon gets no bullet or attribute values, and its expected pool is the smallest
    // one, 1 per character.
    const auto rageWeapon = WithId<WeaponDef>(2002);
    auto perk = WithId<PerkDef>(1001);
    perk.EnemySettings = PerkEnemySettings{};
    auto skin = WithId<CharacterSkinDef>(6101);
    skin.CharacterId = 6001;
    skin.MainWeaponSkinDefId = 10;
    skin.RageWeaponSkinDefId = 11;
    Models::Loot::PickupDef medicine{.Id = 6, .ResourceType = Enums::ArenaResourceType::Health};
    // The same cutscene is put into the list twice below, yet its sound and screen are expected
    // once each. It is bound to one mode and one configuration slot, and both match the first
    // query.
    Models::CutScenes::CutSceneDef comics{.Id = 8,
                                          .GameModeCode = GameModeCode::BattleForVudovaz,
                                          .GameModeConfigSlot = GameModeConfigSlot::C2};
    return {
        .Customization =
            Models::Dto::DefinitionCustomizationDto{
                .WeaponDefs = {{2001, weapon}, {2002, rageWeapon}},
                .PerkDefs = {{1001, perk}},
                .CharacterSkinDefs = {{6101, skin}},
                .WeaponSkinDefs =
                    {{10, WeaponSkinDef{.Id = 10,
                                        .Bullet = WeaponSkinDef::BulletSkinInfo{.GraphicsName = "ball"}}},
                     {11, WeaponSkinDef{.Id = 11,
                                        .Bullet = WeaponSkinDef::BulletSkinInfo{.GraphicsName = "bomb"}}}}},
        .Battle = Core::New,
        .BattleObject = Models::Dto::DefinitionBattleObjectDto{.PickupDefs = {{6, medicine}}},
        .CutScenesDef = Models::CutScenes::CutScenesDef{.CutScenes = {comics, comics}},
        .LocationDefs = {
            {Location, Models::Level::LocationDef{
                           .EnemySettings = Models::Enemies::EnemySettings{.EnemyTypes = Core::New}}}}};
}

// The same character is passed twice, as two players who look alike. What is needed per player is
// then merged into one line with a doubled total: the main bullet has 2 each and 4 in all.
std::vector<std::string> Resources(Enums::GameModeIdent mode) {
    const Entities::Inventory::UserCharacterDto character{
        .Skin = 6101, .MainWeapon = 2001, .RageWeapon = 2002, .Perk = 1001};
    std::vector<std::string> texts;
    for (const auto& resource : BaseDataFacade::Instance().Resources().GetLocationResources(
             Location, mode, std::array{Core::Ptr(&character), Core::Ptr(&character)}))
        texts.push_back(resource.ToString());
    return texts;
}

} // namespace

TEST(ResourcesModel, ListsWhatAMatchNeeds) {
    const TestDefinitions definitions(Treasury());
    // The shield and grave entries keep a total of 1 although there are two characters, so they
    // are not multiplied by the number of players.
    EXPECT_EQ(Resources({GameModeCode::BattleForVudovaz, GameModeConfigSlot::C2}),
              (std::vector<std::string>{
                  "[Sound] sounds_characters_6001 pool => None:1 [2]",
                  "[General] ball_small pool => StraightforwardBullet:2 [4]",
                  "[General] bomb pool => StraightforwardBullet:1 [2]",
                  "[Skeleton] spines_effects_shield pool => None:1 [1]",
                  "[Skeleton] spines_graves_graveup pool => None:1 [1]",
                  "[Skeleton] spines_graves_gravedown pool => None:1 [1]",
                  "[General] fxs_prefabs_battle_fxorangeexplosionvar1 pool => ParticlesPoolableEffect:5 [5]",
                  "[General] fxs_prefabs_battle_fxorangeexplosionvar2 pool => ParticlesPoolableEffect:5 [5]",
                  "[General] fxs_prefabs_battle_selfheal pool => ParticlesPoolableEffect:4 [4]",
                  "[Skeleton] spines_drops_fa_kit_1 pool => None:1 [1]",
                  "[Sound] sounds_comics pool => None:1 [1]",
                  "[General] prefabs_screens_comicscreen pool => None:1 [1]",
              }));
    // Of the twelve entries above, three drop out: the health pickup, the comics sound and the
    // comics screen. The character, weapon and effect entries remain, which makes 9.
    EXPECT_EQ(Resources({GameModeCode::BattleNewbieCollectVudovaz, GameModeConfigSlot::Default}).size(), 9u)
        << "no pickups for newcomers, and no comics of other modes";
}

} // namespace Game::Common::Definitions::Derived
