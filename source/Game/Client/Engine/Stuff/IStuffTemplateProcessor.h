#pragma once

#include "Game/Client/Engine/Stuff/StuffTemplate.h"

namespace Game::Client::Engine::Stuff {

/// Shows rewards, goods and prizes, each by the template for its type. Screens have a StuffSlot instead.
class IStuffTemplateProcessor {
public:
    virtual ~IStuffTemplateProcessor() = default;

    virtual bool IsTemplateExists(StuffContextType context, ClientStuffType type) const = 0;
    /// A copy that shows the data, below the parent. None, with an error in the log, without a template.
    virtual Kit::Handle<StuffTemplate> Process(StuffContextType context, const Core::Ref<StuffData>& data,
                                               Kit::Handle<Kit::SceneObject> parent = {}) = 0;
};

} // namespace Game::Client::Engine::Stuff
