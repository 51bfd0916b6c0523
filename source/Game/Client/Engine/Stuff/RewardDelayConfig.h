#pragma once

#include "Core/Records/Associative.h"
#include "Game/Client/Stuff/ClientStuffType.h"
#include "Kit/Assets/DataAsset.h"

namespace Game::Client::Engine::Stuff {

/// "System/RewardDelayConfig": for how many seconds the window with a series of rewards keeps its button
/// blocked, after a reward of that type has come and before it goes.
class RewardDelayConfig : public Kit::DataAsset {
    CLASS(RewardDelayConfig, Kit::DataAsset)
    FIELD(StartDelays, Core::SortedMap<Client::Stuff::ClientStuffType, float>) = Core::New;
    FIELD(EndDelays, Core::SortedMap<Client::Stuff::ClientStuffType, float>) = Core::New;

public:
    float GetRewardStartDelayForClientStuffType(Client::Stuff::ClientStuffType type) const {
        return Find(StartDelays, type, 0.25f);
    }
    float GetRewardEndDelayForClientStuffType(Client::Stuff::ClientStuffType type) const {
        return Find(EndDelays, type, 0);
    }

private:
    static float Find(const Core::SortedMap<Client::Stuff::ClientStuffType, float>& delays,
                      Client::Stuff::ClientStuffType type, float otherwise) {
        const auto found = delays.find(type);
        return found != delays.end() ? found->second : otherwise;
    }
};

} // namespace Game::Client::Engine::Stuff
