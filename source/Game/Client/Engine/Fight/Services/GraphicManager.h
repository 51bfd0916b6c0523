#pragma once

#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"
#include "Game/Client/SpriteInfo.h"
#include "Kit/Draw/MeshRenderer.h"
#include "Kit/Draw/SpriteRenderer.h"
#include "Kit/Scene/SceneObject.h"

/// What the views of a match put their pictures together with.
namespace Game::Client::Engine::Fight::Services::GraphicManager {

using ResourcesSystem::IResourcesLocator;

/// A new object that shows it; none for a missing sprite. One called "Tile_…" can be drawn larger than it is.
Kit::Handle<Kit::SpriteRenderer> CreateSpriteRenderer(const Core::Ref<const Kit::Sprite>& sprite);
/// The point of the sprite at those fractions of its sides comes to lie on the parent's place.
void SetPivot(Kit::SpriteRenderer& renderer, Kit::Vector2 pivotRelative);
void AttachSprite(const Kit::Handle<Kit::SceneObject>& parent,
                  const Kit::Handle<Kit::SpriteRenderer>& renderer, Kit::Vector2 pivotRelative);
Kit::Handle<Kit::SpriteRenderer> AttachSprite(IResourcesLocator& resources,
                                              const Kit::Handle<Kit::SceneObject>& parent,
                                              const SpriteInfo& info, Kit::Vector2 pivotRelative);

/// On the map in the corner of the screen; a sprite of the atlas that all matches share.
void AddMinimapIcon(IResourcesLocator& resources, const Kit::Handle<Kit::SceneObject>& parent,
                    const char* sprite, float scale, Kit::Color color = Kit::Color::White);

/// A copy of a template that is loaded.
Kit::Handle<Kit::Transform> CreateFxById(IResourcesLocator& resources, const std::string& resourceId);

/// A rectangle whose point at those fractions of its sides is the object's place.
Kit::Handle<Kit::MeshRenderer> CreateQuad(std::string name, Kit::Vector2 size, Kit::Vector2 pivot);
/// The ground of a match. A picture that repeats covers it with tiles.
Kit::Handle<Kit::MeshRenderer> CreateHugeBackground(const Kit::Handle<Kit::SceneObject>& parent,
                                                    const Core::Ref<const Kit::Picture>& picture,
                                                    Kit::Vector2 originalRes, float pixelPerUnit);
/// Four strips around it, so that nobody sees where the ground ends.
Kit::Handle<Kit::SceneObject> CreateBorderFog(const Kit::MeshRenderer& background,
                                              const Kit::SceneObject& fog);

} // namespace Game::Client::Engine::Fight::Services::GraphicManager
