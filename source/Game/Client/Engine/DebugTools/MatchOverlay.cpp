/*
 * Draws debug shapes and texts over a running match, as the flags in the settings ask. Paint is
 * the way in: it notes where the current player stands, then draws the grid, the map, the perk
 * aim, the players and the enemies. Two things last between calls: _hits, the recent damage of
 * players and enemies by node id, and _blocked, the path-finding tiles, which are worked out once.
 * The drawing goes through the Visualizer, where texts carry ids, so the kinds of text use
 * separate ranges.
 */
#include "Game/Client/Engine/DebugTools/MatchOverlay.h"

#include "Game/Client/Fight/Actors/Enemies/Enemies.h"
#include "Game/Client/Fight/Actors/InteractiveObjects/Wall.h"
#include "Game/Client/Fight/Actors/Obstacle.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"
#include "Game/Common/Definitions/Models/Enemies/EnemyViewDef.h"
#include "Game/Common/Definitions/Models/Inventory/CharacterDef.h"
#include "Game/Common/Definitions/Models/Inventory/PerkDef.h"
#include "Game/Common/Definitions/Models/Inventory/PerkSkinDef.h"
#include "Game/Common/Definitions/Models/Level/LevelDef.h"
#include "Game/Common/Definitions/Models/Tutorial/TutorialDef.h"
#include "Game/Common/Fight/ActiveNode/RavuVeva.h"
#include "Game/Common/Fight/Input/InputManagerEntity.h"
#include "Game/Common/Fight/MatchStaticParameters.h"

namespace Game::Client::Engine::DebugTools {

using namespace Client::Fight::Actors;
using Common::Base::Rect;
using Common::Definitions::BaseDataFacade;
using Common::Definitions::Models::Attributes::AttributeType;
using Common::Fight::Input::InputAxisState;

namespace {

constexpr Color Red = {1, 0, 0}, Green = {0, 1, 0}, Blue = {0, 0, 1}, Black = {0, 0, 0},
                Orange = {1, 0.5f, 0}, Yellow = {1, 235 / 255.f, 4 / 255.f}, Cyan = {0, 1, 1},
                Magenta = {1, 0, 1}, Gray = {0.5f, 0.5f, 0.5f};

constexpr Vector2 TextOffset = {-1.5f, 0};
// Player texts use the net id as it is, so it has to stay below 1048576 to keep clear of the
// enemies; the enemy with node id 7 gets 1048583. The shift by 40 needs a 64-bit one, because it
// would overflow an int.
constexpr int64_t EnemyTexts = 1 << 20, TutorialTexts = int64_t(1)
                                                        << 40; // where the ids of their texts begin

// A missing attribute counts as 0, so the texts show "base:0" instead of failing.
template <class Values> float BaseOf(const Values& values, AttributeType type) {
    const auto found = values.find(type);
    return found != values.end() ? static_cast<float>(found->second) : 0;
}

} // namespace

// Derives hits from drops in health, as no damage events arrive here. The baseline moves only when
// a hit is recorded, so small losses add up: from 100 to 99.95 nothing is noted, and a further
// fall to 99.5 is recorded as one hit of 0.5.
void MatchOverlay::Hits::Update(float health) {
    constexpr size_t LastDamages = 5;
    const float lost = LastHealth - health;
    if (lost <= 0.1f) return;
    // Makes room by dropping the oldest, so the newest hit is at the end and the list holds five
    // at most.
    if (Amounts.size() == LastDamages) Amounts.erase(Amounts.begin());
    Amounts.push_back(lost);
    LastHealth = health;
}

// Losses of 12.5 and 3 give the heading and then "-12.5" and "-3.0" on lines of their own. Without
// hits the heading stands alone.
std::string MatchOverlay::Hits::Text() const {
    std::string text = "\nhits:";
    for (const float amount : Amounts) text += fmt::format("\n\t-{:.1f}", amount);
    return text;
}

void MatchOverlay::Paint(Visualizer& to) {
    // Runs before anything is drawn. If no player has the current profile, the position keeps its
    // earlier value.
    for (const auto player : _core->Domain.All<Player>())
        if (player->Profile() && player->Profile()->IsCurrent())
            to.CurrentPlayerPosition = player->Position();
    if (_settings.CommonState.ShowGrid()) to.DrawGrid();
    PaintMap(to);
    PaintPerkAim(to);
    for (const auto player : _core->Domain.All<Player>()) PaintPlayer(to, *player);
    PaintEnemies(to);
}

void MatchOverlay::PaintMap(Visualizer& to) {
    const auto& show = _settings.CommonState;
    if (show.ShowObstacles()) {
        // The polygon is relative to the obstacle, so it has to be moved to the obstacle's
        // position before drawing.
        for (const auto obstacle : _core->Domain.All<Obstacle>())
            to.DrawPoly(Black, obstacle->Polygon().Transform(obstacle->Position()).Points);
        // The tutorial's colliders have no switch of their own and come with the obstacles.
        PaintTutorial(to);
    }
    if (show.ShowTraps())
        for (const auto wall : _core->Domain.All<InteractiveObjects::Wall>())
            for (const auto& segment : wall->Polygons()) to.DrawPoly(Magenta, segment);
    if (show.ShowEnemySpawns())
        for (const auto zone : _core->Domain.All<Common::Fight::Actors::IEnemySpawnZone>())
            to.DrawRect(Gray, zone->Area());
    if (show.ShowPathfindingObstacles()) PaintWays(to);
}

void MatchOverlay::PaintTutorial(Visualizer& to) const {
    const auto parameters = _core->Domain.Get<Common::Fight::MatchStaticParameters>();
    const auto tutorial = BaseDataFacade::Instance().TutorialDef();
    // Draws nothing outside the tutorial room or while its definition is missing.
    if (!parameters || parameters->RoomType != Common::Entities::Room::RoomTypeCode::Tutorial || !tutorial)
        return;
    using Def = Common::Definitions::Models::Tutorial::TutorialDef;
    // Pairs each label with a pointer to the field that holds the corners, so one loop draws all
    // eight. A new collider needs just a line here.
    constexpr std::pair<const char*, Core::List<Vector2> Def::*> colliders[] = {
        {"FirstDoorCollider", &Def::FirstDoorCollider},
        {"SecondDoorCollider", &Def::SecondDoorCollider},
        {"RageDoorCollider", &Def::RageDoorCollider},
        {"FinalDoorCollider", &Def::FinalDoorCollider},
        {"RoadToShootingTopCollider", &Def::RoadToShootingTopCollider},
        {"RoadToShootingBottomCollider", &Def::RoadToShootingBottomCollider},
        {"RoadToRageBatteryTopCollider", &Def::RoadToRageBatteryTopCollider},
        {"RoadToRageBatteryBottomCollider", &Def::RoadToRageBatteryBottomCollider},
    };
    // Counts up in the order of the table, so a label has the same id on every call.
    int64_t id = TutorialTexts;
    for (const auto& [name, corners] : colliders) {
        const auto& points = (*tutorial).*corners;
        to.DrawPoly(Cyan, points);
        // An empty list has no first corner to take, so its label goes to a default position.
        to.DrawText(Cyan, id++, name, points.empty() ? Vector2() : points.front());
    }
}

// Walking the whole grid is too much work to repeat on each call, so the result is kept in
// _blocked. Obstacles that appear or move after that do not change the drawn tiles.
void MatchOverlay::PaintWays(Visualizer& to) {
    if (!_blocked) {
        const auto& level = _core->Domain.Get<Common::Fight::MatchStaticParameters>()->GetLevelDef();
        PathFinding::PathWorld world(level.Rect);
        for (const auto obstacle : _core->Domain.All<Obstacle>())
            world.RegisterObstacle(obstacle->Polygon(), obstacle->Position());
        // Set before the search, so a level without blocked tiles also counts as done and is not
        // searched again.
        _blocked.emplace();
        // The end is exclusive on both axes: with (3, 2) the loops visit six tiles, X from 0 to 2
        // in the rows 0 and 1.
        const auto end = world.WorldToGrid(level.Rect.Max());
        for (PathFinding::Vector2Int tile{0, 0}; tile.Y < end.Y; ++tile.Y)
            for (tile.X = 0; tile.X < end.X; ++tile.X)
                if (world.Grid().IsTileBlocked(tile)) _blocked->push_back(world.TileToPoly(tile));
    }
    for (const auto& tile : *_blocked) to.DrawPoly(Cyan, tile.Points);
}

void MatchOverlay::PaintPlayer(Visualizer& to, const Player& player) {
    const auto state = player.CurrentStateToView();
    // Describe and PaintPlayerShape use the profile and the state without checking them again, so
    // they rely on this test.
    if (!state || !player.Profile()) return;
    // Describe also keeps the record of hits, so a player's damage is followed only while one of
    // these two groups has a flag on.
    if (_settings.PlayerState.HasAnyShowFlags() || _settings.PlayerEquipmentState.HasAnyShowFlags()) {
        to.DrawRect(Blue, Rect::FromCenterSize(state->Position(), {0.3f, 0.3f}));
        to.DrawText(Blue, player.PlayerNetId(), Describe(player), state->Position() + TextOffset);
    }
    if (_settings.PlayerShapeState.HasAnyShowFlags()) PaintPlayerShape(to, player);
}

std::string MatchOverlay::Describe(const Player& player) {
    const auto& show = _settings.PlayerState;
    const auto profile = player.Profile();
    const auto health = static_cast<float>(player.Health());
    // Adds an entry only for an id that is not there yet, with the present health as its baseline,
    // so meeting a wounded player does not count as a hit.
    auto& hits = _hits.try_emplace(player.Node.Id, Hits{health, {}}).first->second;
    // Runs even when the hits are not shown, so that they are already there when the switch is
    // turned on.
    hits.Update(health);
    std::string text;
    // The break goes in front of each line, so the text starts with one and needs none at the end.
    const auto add = [&](std::string line) { text += "\n" + std::move(line); };
    if (show.ShowHealth()) add(fmt::format("hp:{}/{}", player.Health(), player.MaxHealth()));
    const auto weapon =
        player.ClientWeaponsAdapter().Then(&Common::Fight::WeaponSystem::BaseClientWeaponAdapter::MainWeapon);
    if (show.ShowDamage() && weapon)
        add(fmt::format("dmg:{}(base:{})", weapon->Damage(),
                        BaseOf(weapon->WeaponDef().AttributeBaseValues, AttributeType::WeaponDamage)));
    if (show.ShowSpeed())
        add(fmt::format(
            "spd:{}(base:{})", profile->MoveSpeed(),
            BaseOf(profile->CharacterDef->AttributeBaseValues, AttributeType::PlayerMovementSpeed)));
    if (show.ShowHits()) text += hits.Text();
    if (show.ShowPerkCooldown() || show.ShowPerkRadius() || show.ShowPerkDistance())
        for (const auto& perk : *profile->Perks()) {
            const auto& base = perk->PerkDef().AttributeBaseValues;
            add(fmt::format("perk id:{}:", perk->PerkDefId()));
            // The three numbers are the time left, the base from the definition and the cooldown
            // that the perk has now.
            if (show.ShowPerkCooldown())
                add(fmt::format("\tcd:{}(base:{}, mod:{})ms", perk->CooldownTimer()->RemainedMs(),
                                BaseOf(base, AttributeType::PerkCooldownMs), perk->CooldownMs()));
            if (show.ShowPerkRadius())
                add(fmt::format("\tradius:{}(base:{})", perk->Radius(),
                                BaseOf(base, AttributeType::PerkRadius)));
            if (show.ShowPerkDistance())
                add(fmt::format("\tdistance:{}(base:{})", perk->Distance(),
                                BaseOf(base, AttributeType::PerkDistance)));
        }
    if (show.ShowOtherPerkDuration()) {
        add("other perks:");
        // The base is worked back by dividing the duration by the player's factor: 3000 ms with a
        // factor of 1.5 shows a base of 2000.
        if (const auto holder = player.StatusEffectHolder())
            for (const auto& [type, effect] : *holder->StatusEffects())
                add(fmt::format("\t effect {}:{}(base:{})ms", type, effect->DurationMs(),
                                static_cast<int>(static_cast<float>(effect->DurationMs()) /
                                                 profile->OthersPerkDuration())));
    }
    if (_settings.PlayerEquipmentState.ShowPlayerId()) add(fmt::format("playerId:{}", profile->NetId()));
    return text;
}

void MatchOverlay::PaintPlayerShape(Visualizer& to, const Player& player) const {
    const auto& show = _settings.PlayerShapeState;
    const auto state = player.CurrentStateToView();
    const auto at = state->Position(), direction = state->Direction();
    if (show.ShowBodySize()) to.DrawRect(Green, player.BodyRect());
    // The two positions are drawn as circles, so their switches have an effect only together with
    // this one.
    if (show.ShowRadius()) {
        if (show.ShowClientPosition() && player.ClientState)
            to.DrawCircle(Orange, player.ClientState->Position(),
                          Common::Fight::Actors::PlayerCommon::Radius);
        if (show.ShowServerPosition())
            to.DrawCircle(Red, player.ServerPosition(), Common::Fight::Actors::PlayerCommon::Radius);
    }
    if (show.ShowMoveDirection())
        to.DrawLine(Blue, at, at + direction * Common::Fight::Actors::PlayerCommon::Radius);
    if (const auto weapon = player.ClientWeaponsAdapter().Then(
            &Common::Fight::WeaponSystem::BaseClientWeaponAdapter::MainWeapon)) {
        if (show.ShowAttackRadius()) to.DrawCircle(Yellow, at, weapon->Range());
        const float angle = weapon->ShootAngel(), distance = weapon->ShootDistance();
        // Without a distance there is nothing to draw. An angle of 60 gives edges at -30 and 30
        // around the direction, and an angle of 0 leaves just the middle line.
        if (show.ShowAttackCone() && distance > 0) {
            for (const float side : {-angle / 2, angle / 2})
                if (angle > 0) to.DrawLine(Yellow, at, at + Vector2::Rotate(direction, side) * distance);
            to.DrawLine(Yellow, at, at + direction * distance);
        }
    }
    if (show.ShowAgrAreas()) {
        to.DrawRect(Red, player.ActiveBorder());
        to.DrawRect(Black, player.AggrBorder());
        to.DrawRect(Cyan, player.EnemySpawnBorder());
        const auto settings = BaseDataFacade::Instance().CommonSettings();
        // Both the settings and their Aggr part may be missing; the circle is then left out and
        // the three borders are still drawn.
        if (settings && settings->Aggr) to.DrawCircle(Black, at, settings->Aggr->PlayerAggressionRadius);
    }
}

void MatchOverlay::PaintPerkAim(Visualizer& to) const {
    const auto input = _core->Domain.Get<Common::Fight::Input::InputManagerEntity>();
    // This flag is the one among the shapes. The flag of the same name in PlayerState adds a line
    // of text instead.
    if (!_settings.PlayerShapeState.ShowPerkRadius() || !input || !input->Player()) return;
    // While the stick is at rest there is no aim to show.
    if (input->PerkAxis() == Vector2() || input->PerkAxisState() == InputAxisState::None) return;
    const auto player = input->Player();
    // Asks whether there is a perk before taking item 0, and shows the aim of that first one
    // alone.
    const auto perk = player->IsAnyPerk() ? player->Item(0) : nullptr;
    if (!perk) return;
    // Falls back to white if the skin's colour cannot be parsed. The centre lies at the axis times
    // the distance: an axis of (0.5, 0) and a distance of 8 put it 4 units along x from the
    // player.
    to.DrawCircle(Color::Parse(perk->PerkSkinDef().FlyingEffectColor).value_or(Color::White),
                  player->Position() + input->PerkAxis() * perk->Distance(), perk->Radius());
}

void MatchOverlay::PaintEnemies(Visualizer& to) {
    const auto& show = _settings.ZombieState;
    const auto& shape = _settings.ZombieShapeState;
    const bool hasTexts = show.HasAnyShowFlags();
    // Leaves before the loop when nothing is to be shown, so hits are not followed in that time
    // either.
    if (!hasTexts && !shape.HasAnyShowFlags()) return;
    for (const auto enemy : _core->Domain.All<Enemies::Enemy>()) {
        const auto& data = enemy->SettingsData();
        // The texts and several of the shapes read this data, so an enemy without it is skipped as
        // a whole.
        if (!data) continue;
        const auto at = enemy->Position();
        const float radius = enemy->Radius();
        if (hasTexts) {
            const auto health = static_cast<float>(enemy->Health());
            // Shares the map with the players, which works because both use node ids as keys.
            auto& hits = _hits.try_emplace(enemy->Node.Id, Hits{health, {}}).first->second;
            hits.Update(health);
            std::string text;
            if (show.ShowHealth()) text += fmt::format("\nhp:{}({})", enemy->Health(), data->GetMaxHealth());
            if (show.ShowDamage()) text += fmt::format("\ndmg:{}", data->GetDamagePerHit());
            if (show.ShowSpeed()) text += fmt::format("\nspd:{}", data->GetMaxSpeed());
            if (show.ShowHits()) text += hits.Text();
            // The sides of the square are as long as the radius, so it is half as wide as the
            // circle below: a radius of 1 gives a 1 by 1 square in a circle 2 across.
            to.DrawRect(Red, Rect::FromCenterSize(at, {radius, radius}));
            to.DrawText(Red, EnemyTexts + enemy->Node.Id, text, at + TextOffset);
        }
        if (shape.ShowRadius()) to.DrawCircle(Black, at, radius);
        if (shape.ShowBulletBody()) to.DrawPoly(Cyan, data->GetEnemyViewDef().Polygon->Transform(at).Points);
        if (shape.ShowAttackRadius()) to.DrawCircle(Yellow, at, data->GetRange());
    }
}

// Dead enemies can still be in the domain, so they are left out here: each living one adds 1 and
// each dead one 0.
int MatchOverlay::CountAliveEnemies() const {
    int count = 0;
    for (const auto enemy : _core->Domain.All<Enemies::Enemy>()) count += !enemy->IsDead();
    return count;
}

} // namespace Game::Client::Engine::DebugTools
