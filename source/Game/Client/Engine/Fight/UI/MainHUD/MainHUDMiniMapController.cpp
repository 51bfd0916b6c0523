/*
 * Builds a small scene for the minimap whenever the component is enabled: the ground scaled to the
 * level, and a camera that draws the "Minimap" layer into a picture for this object's image.
 * Disabling destroys that scene. Inject must have run first, as OnEnable reads the room and the
 * resources.
 */
#include "Game/Client/Engine/Fight/UI/MainHUD/MainHUDMiniMapController.h"

#include "Game/Client/Engine/Fight/Extensions.h"
#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Derived/LocationModel.h"
#include "Game/Common/Definitions/Models/Level/LevelDef.h"
#include "Kit/Draw/Camera.h"
#include "Kit/Draw/SpriteRenderer.h"
#include "Kit/Scene/ObjectLayers.h"
#include "Kit/Ui/Image.h"

namespace Game::Client::Engine::Fight::UI::MainHUD {

MEMBERS(MainHUDMiniMapController);

void MainHUDMiniMapController::Inject(Core::Dep<ResourcesSystem::IResourcesLocator> resources,
                                      Core::Dep<Rooms::RoomIdentity> room) {
    _resources = resources;
    _room = room;
}

Core::Ref<const Kit::Picture> MainHUDMiniMapController::FindGround() const {
    try {
        return _resources->Get<Kit::Picture>(_resources->GetSceneMiniMapId(*_room));
    } catch (const Core::Error&) {
        return Kit::Picture::White(); // not every location has one
    }
}

void MainHUDMiniMapController::OnEnable() {
    constexpr float Width = 256;   // pixels
    constexpr float Margin = 1.4f; // for the marks of those who stand at an edge
    const auto& level = Common::Definitions::BaseDataFacade::Instance().Location().GetLevelDef(_room->Id);
    const auto size = ToEngine(level.Rect.Size()), middle = ToEngine(level.Rect.Center());
    // The margin is added on both sides, so each dimension grows by 2.8.
    const auto seen = size + Kit::Vector2{2 * Margin, 2 * Margin};
    const int layer = Kit::ObjectLayers::Number("Minimap");

    _map = Kit::SceneObject::Create("Minimap");
    const auto ground = Kit::SceneObject::Create("Ground", _map);
    ground->SetLayer("Minimap");
    const auto sprite = Kit::Sprite::Of(FindGround());
    const auto renderer = ground->Add<Kit::SpriteRenderer>();
    renderer->SetSprite(sprite);
    // Puts the ground beneath sprites of order 0 and above.
    renderer->SortingOrder = -1;
    // Stretches the picture to the level whatever its own size, which also makes the white
    // substitute fit.
    const auto scale = size / sprite->SizeInUnits();
    ground->Transform().SetLocalScale({scale.X, scale.Y, 1});
    ground->Transform().SetOffset({middle.X, middle.Y, 0});

    const auto eye = Kit::SceneObject::Create("Camera", _map);
    eye->Transform().SetOffset({middle.X, middle.Y, -20});
    const auto camera = eye->Add<Kit::Camera>();
    camera->Size = seen.Y / 2;
    camera->Background = Kit::Color::Clear;
    // One bit for the layer keeps the rest of the match out of the picture.
    camera->Mask = 1u << layer;
    // The height follows the proportions seen: 40 by 20 units give 256 by 128 pixels.
    camera->Target = Kit::Picture::Target({Width, std::round(Width * seen.Y / seen.X)});
    Object()->Get<Kit::Image>()->SetPicture(camera->Target);
    // The smaller ratio fits the view into the rectangle undistorted. A 200 by 200 rectangle and
    // 40 by 20 units give ratios 5 and 10, hence 200 by 100.
    const auto room = Rectangle()->Size() / seen;
    Rectangle()->SetSize(seen * std::min(room.X, room.Y));
}

void MainHUDMiniMapController::OnDisable() {
    // Ground and camera are children of _map and go with it.
    if (_map) _map->Destroy();
}

} // namespace Game::Client::Engine::Fight::UI::MainHUD
