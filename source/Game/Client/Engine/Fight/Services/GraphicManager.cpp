/*
 * Builds the scene objects that the views of a match are made of: sprites hung on a parent by a
 * chosen point, icons for the minimap, copies of templates, the ground and the fog along its
 * edges. CreateSpriteRenderer and SetPivot carry both forms of AttachSprite, and CreateQuad
 * carries the ground. Pivots are fractions of the size: 0, 0 is the corner of least x and y, and
 * 0.5, 0.5 the middle.
 */
#include "Game/Client/Engine/Fight/Services/GraphicManager.h"

#include "Core/Base/Ascii.h"
#include "Core/Base/Guard.h"
#include "Game/Client/Engine/ResourcesSystem/IAtlasProvider.h"
#include "Kit/Draw/Material.h"
#include "Kit/Scene/ObjectTemplate.h"

namespace Game::Client::Engine::Fight::Services {

using namespace Kit;

Handle<SpriteRenderer> GraphicManager::CreateSpriteRenderer(const Core::Ref<const Sprite>& sprite) {
    if (!sprite) return {};
    // Keeps what follows the last slash, so "doors/Tile_1" becomes "Tile_1". Without a slash rfind
    // gives npos, and adding 1 wraps it to 0, which keeps the whole name.
    const auto name = sprite->Name().substr(sprite->Name().rfind('/') + 1);
    const auto renderer = SceneObject::Create(name)->Add<SpriteRenderer>();
    renderer->SetSprite(sprite);
    if (Core::ToLower(name).starts_with("tile_")) renderer->SetMode(SpriteMode::Tiled);
    return renderer;
}

void GraphicManager::SetPivot(SpriteRenderer& renderer, Vector2 pivotRelative) {
    const auto& sprite = *renderer.Sprite();
    // Pivot and size are in pixels, and the division turns them into units. A sprite of 200 by 100
    // with its pivot at 100, 50 and 100 pixels per unit moves by 1, 0.5 for the fractions 0, 0,
    // which brings its corner onto the parent.
    renderer.Transform()->SetLocalPosition((sprite.Pivot - pivotRelative * sprite.Size()) /
                                           sprite.PixelsPerUnit);
}

void GraphicManager::AttachSprite(const Handle<SceneObject>& parent, const Handle<SpriteRenderer>& renderer,
                                  Vector2 pivotRelative) {
    renderer->Object()->SetParent(parent, Keeping::LocalPlace);
    SetPivot(*renderer, pivotRelative);
}

Handle<SpriteRenderer> GraphicManager::AttachSprite(IResourcesLocator& resources,
                                                    const Handle<SceneObject>& parent, const SpriteInfo& info,
                                                    Vector2 pivotRelative) {
    const auto renderer = CreateSpriteRenderer(resources.GetSprite(info.Atlas, info.Sprite));
    // For a missing sprite nothing is attached, and the caller gets the empty handle.
    if (renderer) AttachSprite(parent, renderer, pivotRelative);
    return renderer;
}

Handle<Transform> GraphicManager::CreateFxById(IResourcesLocator& resources, const std::string& resourceId) {
    const auto found = resources.Get<ObjectTemplate>(resourceId);
    // A missing template is an error here, unlike a missing sprite, so callers needn't test the
    // result for it.
    if (!found) Core::Fail(Core::ErrorKind::Plain, "Prefab with ResourceId {0} wasn't found", resourceId);
    return found->Root().Copy()->Transform();
}

Handle<MeshRenderer> GraphicManager::CreateQuad(std::string name, Vector2 size, Vector2 pivot) {
    Mesh mesh;
    // Starts at minus pivot times size: 4 by 2 with the pivot 0.5, 0.5 begins at -2, -1, so the
    // object's place is the middle.
    mesh.AddQuad({Vector2() - pivot * size, size});
    const auto renderer = SceneObject::Create(std::move(name))->Add<MeshRenderer>();
    renderer->SetMesh(std::move(mesh));
    return renderer;
}

void GraphicManager::AddMinimapIcon(IResourcesLocator& resources, const Handle<SceneObject>& parent,
                                    const char* sprite, float scale, Color color) {
    Core::Guarded(sprite, [&] {
        const auto icon = AttachSprite(
            resources, parent, {ResourcesSystem::IAtlasProvider::CommonPvPAtlas, sprite}, {0.5f, 0.5f});
        icon->Color = color;
        icon->SortingOrder = 100;
        icon->Object()->SetLayer("Minimap");
        icon->Transform()->SetLocalScale({scale, scale, scale});
    });
}

Handle<MeshRenderer> GraphicManager::CreateHugeBackground(const Handle<SceneObject>& parent,
                                                          const Core::Ref<const Picture>& picture,
                                                          Vector2 originalRes, float pixelPerUnit) {
    static const PropertyId ScaleX("_ScaleX"), ScaleY("_ScaleY");
    const auto material = Core::Make<Material>();
    material->Picture = picture;
    material->Program = Program(picture->Repeats ? "Unlit/TilingShader" : "Sprites/Default");
    // Only the tiling shader is given the two scales.
    if (picture->Repeats) {
        material->Properties.Set(ScaleX, 0.25f);
        material->Properties.Set(ScaleY, 0.33f);
    }
    // Pixels become units here: 2048 by 1024 at 100 per unit makes a ground of 20.48 by 10.24.
    const auto background = CreateQuad("huge_back", originalRes / pixelPerUnit, {0.5f, 0.5f});
    background->Material = material;
    background->Object()->SetParent(parent);
    return background;
}

// The strips lie at 0 along their own side, so the background has to be centred on the world's
// origin. The template needs a SpriteRenderer, whose size is set anew for each copy.
Handle<SceneObject> GraphicManager::CreateBorderFog(const MeshRenderer& background, const SceneObject& fog) {
    constexpr float Width = 10.24f, Overlap = 20, Beyond = 2.56f;
    const auto bounds = background.WorldBounds();
    const auto min = bounds.Min, max = bounds.Max();
    const auto borders = SceneObject::Create("borders");
    const auto add = [&](Vector2 place, float degrees, float length) {
        const auto strip = fog.Copy({.Position = place, .Rotation = Quaternion::FromEuler({0, 0, degrees})});
        // Overlap makes a strip longer than its side, so that neighbours cross at the corners.
        strip->Get<SpriteRenderer>()->SetSize({Width, length + Overlap});
        strip->SetParent(borders);
    };
    // A ground that begins at x = -10 gets its left strip at -12.56. The last two strips are
    // turned by a right angle, so their length follows the width of the ground instead of its
    // height.
    add({min.X - Beyond, 0}, 180, bounds.Size.Y);
    add({max.X + Beyond, 0}, 0, bounds.Size.Y);
    add({0, max.Y + Beyond}, 90, bounds.Size.X);
    add({0, min.Y - Beyond}, -90, bounds.Size.X);
    return borders;
}

} // namespace Game::Client::Engine::Fight::Services
