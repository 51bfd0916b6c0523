#include "Game/Client/UI/Models/LaterModels.h"

#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::UI::Models {

MEMBERS(UniversalCardRewardHandlerModel);

void UniversalCardRewardHandlerModel::CatchModelOpened(Analytics::ScreenType source, bool isAuto) const {
    Publish(Analytics::GameViewEventUniversalCardHandlerScreenAppear{
        .IsAutoOpen = isAuto, .ScreenId = static_cast<int>(source), .Amount = _profile->UniversalCards()});
}

} // namespace Game::Client::UI::Models
