#pragma once

#include "Game/Common/Entities/Quest/QuestClientInfo.h"

namespace Game::Client::SeenEntities {

/// Of what the player may have something new.
ENUM(SeenCategory, int, All, QuestDaily, QuestSeason, QuestAny, CustomizationItem, GameMode, Character,
     Championship, Competition, AvatarItem);

/// By which something with a longer id is remembered.
constexpr int SeenId(int64_t id) {
    return static_cast<int>(static_cast<uint32_t>(id) ^ static_cast<uint32_t>(id >> 32));
}

constexpr bool IsQuest(SeenCategory category) {
    return category >= SeenCategory::QuestDaily && category <= SeenCategory::QuestAny;
}

constexpr SeenCategory ToSeenCategory(Common::Entities::Quest::QuestType type) {
    using Common::Entities::Quest::QuestType;
    switch (type) {
    case QuestType::Daily: return SeenCategory::QuestDaily;
    case QuestType::Season: return SeenCategory::QuestSeason;
    default: return SeenCategory::QuestAny;
    }
}

} // namespace Game::Client::SeenEntities
