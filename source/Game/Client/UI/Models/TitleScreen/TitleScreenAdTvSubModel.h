#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Rewards/IBonusGiftContext.h"

namespace Game::Client::UI::Models::TitleScreen {

using Core::Client::UI::ModelBase;

/// Rewards for videos.
class TitleScreenAdTvSubModel : public ModelBase {
    CLASS(TitleScreenAdTvSubModel, ModelBase)
    COMPUTED(TotalCount, int); // a day
    COMPUTED(WatchedCount, int);
    COMPUTED(IsAvailable, bool);
    COMPUTED(IsNew, bool) { return WatchedCount() < 1; }
    COMPUTED(RefreshTime, Core::DateTime); // when the day's videos begin anew

private:
    Core::Dep<Contexts::IBonusGiftContext> _bonusGifts = Core::Service;
};

} // namespace Game::Client::UI::Models::TitleScreen
