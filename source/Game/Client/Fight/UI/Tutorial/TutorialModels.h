#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/App/IPlatformInfo.h"
#include "Game/Client/Rooms/RoomIdentity.h"
#include "Game/Common/Definitions/Models/Level/MapAnimationsDef.h"
#include "Game/Common/Fight/Tutorial/TutorialRecords.h"

/// What the tutorial shows in front of a match. Its scenario fills them.
namespace Game::Client::Fight::UI::Tutorial {

using Common::Fight::Tutorial::FingersTooltips;
using Common::Fight::Tutorial::HintShowContainer;
using Core::Client::UI::ModelBase;
using UiAnimation = Common::Definitions::Models::Level::MapAnimationsDef::UIMapAnimationSettings;

/// The location says which skeletons there are for its screens.
class LocationScreenModel : public ModelBase {
    CLASS(LocationScreenModel, ModelBase)
public:
    /// Empty when the location lacks it.
    Core::Ptr<const UiAnimation> UiLevelAnimation(std::string_view name) const;
    /// By which the player steers.
    App::InputScheme InputScheme() const { return _platform->InputScheme(); }

private:
    Core::Dep<App::IPlatformInfo> _platform = Core::Service;
    Core::Dep<Client::Rooms::RoomIdentity> _room = Core::Service;
};

class TutorialHintModel final : public LocationScreenModel {
    CLASS(TutorialHintModel, LocationScreenModel)
    PROPERTY(Hints, HintShowContainer) = {};

public:
    using LocationScreenModel::LocationScreenModel;
};

/// How a control is used.
class TutorialFingerModel final : public LocationScreenModel {
    CLASS(TutorialFingerModel, LocationScreenModel)
    PROPERTY(ActiveTooltip, FingersTooltips) = FingersTooltips::None;

public:
    using LocationScreenModel::LocationScreenModel;
};

class TutorialHudModel final : public ModelBase {
    CLASS(TutorialHudModel, ModelBase)
};

class TutorialTeamCodeInputModel final : public ModelBase {
    CLASS(TutorialTeamCodeInputModel, ModelBase)
};

/// A film before the first match. It covers the loading screen once it runs.
class VideoTutorModel final : public ModelBase {
    CLASS(VideoTutorModel, ModelBase)
    PROPERTY(IsHidePreloader, bool) = false;
};

} // namespace Game::Client::Fight::UI::Tutorial
