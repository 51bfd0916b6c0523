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
    StuffExtractorService(Core::Dep<UserProfile::UserProfileController> profile, Core::Dep<Core::ILogger> log)
        : _profile(std::move(profile))
        , _log(std::move(log)) {}

    /// Empty, with an error in the log, for what isn't there or can't be shown.
    Core::Ref<StuffData> GetData(int stuffId, int amount) const;
    /// Empty for a reward that gives nothing.
    Core::Ref<StuffData> GetData(Core::Ptr<const StuffRewardDescription> description) const;
    /// The things that a reward consists of.
    std::vector<Core::Ref<StuffData>> RewardItems(Core::Ptr<const StuffRewardDescription> description) const;

private:
    Core::Dep<UserProfile::UserProfileController> _profile;
    Core::Dep<Core::ILogger> _log;
};

} // namespace Game::Client::Stuff
