#pragma once

#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Game/Client/Stuff/StuffData.h"
#include "Game/Client/UserProfile/UserProfileController.h"

namespace Game::Client::Stuff {

using Common::Definitions::Models::Stuff::StuffRewardDescription;

/// Tells how to show whatever can be given or sold.
class StuffExtractorService {
public:
    /// Empty, with an error in the log, for what isn't there or can't be shown.
    Core::Ref<StuffData> GetData(int stuffId, int amount) const;
    /// Empty for a reward that gives nothing.
    Core::Ref<StuffData> GetData(Core::Ptr<const StuffRewardDescription> description) const;
    /// What he would get for it now: something else when he has it.
    Core::Ref<StuffData> GetPrize(Core::Ptr<const StuffRewardDescription> description) const;
    /// The things that a reward consists of.
    std::vector<Core::Ref<StuffData>> RewardItems(Core::Ptr<const StuffRewardDescription> description) const;

private:
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<Core::ILogger> _log = Core::Service;
};

} // namespace Game::Client::Stuff
