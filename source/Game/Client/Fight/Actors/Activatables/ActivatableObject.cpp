#include "Game/Client/Fight/Actors/Activatables/ActivatableObject.h"

#include "Game/Client/Fight/Actors/Activatables/Activator/Activators.h"
#include "Game/Common/Definitions/Models/Level/InteractiveObjectSettings.h"

namespace Game::Client::Fight::Actors::Activatables {

MEMBERS(ActivatableObject);

Core::Ptr<const ActivatableObjectConfig> ActivatableObject::Config() const {
    if (ConfigId() < 0) return nullptr;
    const auto& objects = MatchStaticParameters()->GetInteractiveObjectSettings().ActivatableObjects;
    if (ConfigId() >= std::ssize(objects))
        Core::FailOutOfRange("ConfigId", Core::Format("The level has no activatable object {0}", ConfigId()));
    return &*objects[ConfigId()];
}

std::span<const Common::Definitions::Enums::IdentityTag> ActivatableObject::IdentityTags() const {
    const auto config = Config();
    if (!config) return {};
    return {config->Tags.begin(), config->Tags.end()};
}

} // namespace Game::Client::Fight::Actors::Activatables
