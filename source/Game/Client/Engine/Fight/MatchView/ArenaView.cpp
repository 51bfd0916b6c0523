/*
 * Builds the fixed scenery of a match from its level definition, and a sprite for each obstacle
 * that is shown. The arena makes its ground, border fog and decor in Rules, and nothing here moves
 * them afterwards. An obstacle's work is split: Rules attaches the sprite that belongs to the
 * definition id, and OnReturningToGame takes scale, rotation and place from the model. The id
 * therefore has to be set before Rules runs.
 */
#include "Game/Client/Engine/Fight/MatchView/ArenaView.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Guard.h"
#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Client/Engine/Fight/MatchView/SortingExtensions.h"
#include "Game/Client/Engine/Fight/Services/GraphicManager.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"
#include "Game/Common/Definitions/Models/CommonSettings.h"
#include "Game/Common/Definitions/Models/Level/LevelDef.h"
#include "Game/Common/Definitions/Models/Level/ObstacleDef.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Game::Client::Engine::Fight::MatchView {

namespace GraphicManager = Services::GraphicManager;
using Common::Definitions::BaseDataFacade;
using Common::Definitions::Models::Level::LevelDef;

MEMBERS(ArenaView);
MEMBERS(ObstacleView);

namespace {

/// A tiled sprite is made larger, any other is stretched.
void SetSize(Kit::SpriteRenderer& sprite, Kit::Transform& place, Kit::Vector2 scale) {
    // With a scale of {3, 2} a tiled sprite gets the size 3 by 2 and a local scale of 1, so its
    // picture repeats. Any other sprite gets the local scale {3, 2, 1}. Without the reset to 1 a
    // tiled sprite would be enlarged twice.
    if (sprite.Mode() == Kit::SpriteMode::Tiled) {
        sprite.SetSize(scale);
        scale = {1, 1};
    }
    place.SetLocalScale({scale.X, scale.Y, 1});
}

} // namespace

void ArenaView::Rules(ListenerContext& context) {
    ModelView::Rules(context);
    const auto& definitions = BaseDataFacade::Instance();
    const auto& level = definitions.Location().GetLevelDef(Room().Id);
    // The settings may be absent; the background then uses 280 pixels per unit.
    const auto settings = definitions.CommonSettings();
    const auto ground = GraphicManager::CreateHugeBackground(
        Object(), Resources().Get<Kit::Picture>(Resources().GetSceneHugeBackId(Room())),
        ToEngine(level.HugeBackgroundOriginalSize),
        settings ? static_cast<float>(settings->SpritePixelsPerUnit) : 280);
    const auto fog = Resources().Get<Kit::ObjectTemplate>("prefabs_scenes_common_borderfog");
    const auto borders = GraphicManager::CreateBorderFog(*ground, fog->Root());
    borders->SetParent(Object());
    SetLayer(borders, SortingLayer::VfxPremultiply, 10);
    AddDecor(level);
}

void ArenaView::AddDecor(const LevelDef& level) {
    const auto atlas = Resources().GetSceneObstaclesAtlasId(Room());
    for (const auto& decor : level.Objects) {
        if (decor->Type != LevelDef::ObjectType::Decor) continue;
        // Each piece of decor has a guard of its own, named after it, so the level's decor doesn't
        // stand or fall as a whole.
        Core::Guarded(decor->DefName.String(), [&] {
            const auto object = Kit::SceneObject::Create("Decor", Object());
            const auto sprite = GraphicManager::AttachSprite(Resources(), object,
                                                             {atlas, decor->DefName.String()}, {0.5f, 0.5f});
            sprite->SortingOrder = decor->OrderInLayer;
            // SetSize reads the sprite's mode, so this has to follow AttachSprite.
            SetSize(*sprite, object->Transform(), ToEngine(decor->Scale));
            object->Transform().SetLocalPosition(ToEngine(decor->Position));
            object->Transform().SetLocalAngles({0, 0, decor->Rotation});
        });
    }
}

bool ObstacleView::HasPicture(const Common::Definitions::Models::Level::ObstacleDef& obstacle) {
    // The mark may stand anywhere in the name and in either case: "Wall_GB_2" has no picture,
    // "Wall_2" has one.
    return Core::ToLower(obstacle.Name.String()).find("_gb") == std::string::npos;
}

void ObstacleView::Rules(ListenerContext& context) {
    ModelView::Rules(context);
    const auto& definition = BaseDataFacade::Instance().ObstacleDefs().At(_definition);
    _sprite = GraphicManager::AttachSprite(
        Resources(), Object(), {Resources().GetSceneObstaclesAtlasId(Room()), definition.Name.String()},
        ToEngine(definition.Pivot));
    SetLayer(Object(), SortingLayer::Main, 0);
}

void ObstacleView::OnReturningToGame() {
    const auto& obstacle = *Model();
    // These values belong to the single obstacle, not to its definition, so they are read here and
    // not in Rules. Without a sprite only the turn and the place are set.
    if (_sprite) SetSize(*_sprite, *Transform(), ToEngine(obstacle.Scale()));
    Transform()->SetLocalAngles({0, 0, obstacle.Rotation()});
    Transform()->SetLocalPosition(ToEngine(obstacle.Position()));
    ModelView::OnReturningToGame();
}

} // namespace Game::Client::Engine::Fight::MatchView
