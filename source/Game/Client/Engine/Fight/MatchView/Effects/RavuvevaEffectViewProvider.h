#pragma once

#include "Core/Ioc/Dep.h"
#include "Game/Client/Engine/Fight/MatchView/Effects/ParticlesPoolableEffectView.h"
#include "Game/Client/Engine/ResourcesSystem/IResourcesLocator.h"
#include "Kit/Base/KeyedPool.h"

namespace Game::Client::Engine::Fight::MatchView::Effects {

/// Gives the views of a match their particle effects. One that the content lacks is reported, and nothing is
/// shown.
class RavuvevaEffectViewProvider final {
    CLASS(RavuvevaEffectViewProvider)
public:
    using Parent = Kit::Handle<Kit::SceneObject>;

    explicit RavuvevaEffectViewProvider();

    /// Plays once. The place is in the world, or in the parent's space.
    Kit::Handle<Kit::Transform> CreateParticleExplosionEffect(const std::string& resourceId,
                                                              Kit::Vector2 position, float scale = 1,
                                                              const Parent& parent = {}) {
        const auto effect = Take(resourceId, position, scale, parent, false);
        return effect ? effect->Transform() : nullptr;
    }
    /// Goes on until the caller stops it.
    Kit::Handle<ParticlesPoolableEffectView> GetParticleEffect(const std::string& resourceId,
                                                               const Parent& parent,
                                                               Kit::Vector2 position = {}, float scale = 1) {
        return Take(resourceId, position, scale, parent, true);
    }
    /// Makes some in advance.
    void Warm(const std::string& resourceId, int count);

private:
    using View = Kit::Handle<ParticlesPoolableEffectView>;

    View Make(const std::string& resourceId);
    View Take(const std::string& resourceId, Kit::Vector2 position, float scale, const Parent& parent,
              bool isOwned);

    const Core::Dep<ResourcesSystem::IResourcesLocator> _resources = Core::Service;
    Kit::Handle<Kit::SceneObject> _idle; // what waits lies below it
    Kit::KeyedPool<std::string, View> _pool;
};

} // namespace Game::Client::Engine::Fight::MatchView::Effects
