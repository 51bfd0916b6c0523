#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Core/Reflection/Event.h"
#include "Game/Common/Definitions/Enums/ComicType.h"

namespace Game::Client::Fight::UI::Comics {

/// A story that is told in a match. The match rests meanwhile, so the time comes from whoever has opened it.
class ComicModel final : public Core::Client::UI::ModelBase {
    CLASS(ComicModel, Core::Client::UI::ModelBase)
    PROPERTY(ComicType, Common::Definitions::Enums::ComicType) = {};

public:
    Core::Event<> OnUnscaledTimeUpdate;
    float UnscaledDelta = 0; // seconds since the update before

    void UpdateUnscaledTime(float seconds) {
        UnscaledDelta = seconds;
        OnUnscaledTimeUpdate.Invoke();
    }
};

} // namespace Game::Client::Fight::UI::Comics
