#include "Game/Client/SeenEntities/SeenEntitiesManager.h"

#include "Core/Records/Json.h"

#include <nlohmann/json.hpp>

namespace Game::Client::SeenEntities {

MEMBERS(SeenEntitiesManager);

namespace {

const std::string Key = "SeenEntities";

} // namespace

SeenEntitiesManager::SeenEntitiesManager(Core::Dep<Core::ILogger> log) {
    const auto stored = _prefs->GetString(Key);
    if (stored.empty()) return;
    try {
        PutKnown(Core::FromJson<Marks>(Core::Json::parse(stored)));
    } catch (...) {
        log->Error("What the player has seen can't be read", std::current_exception());
    }
}

bool SeenEntitiesManager::WasSeen(SeenCategory category, int id) const {
    const auto known = Known().Get(category);
    const auto mark = known ? known->Get(id) : nullptr;
    return mark && *mark;
}

bool SeenEntitiesManager::TrySetSeen(SeenCategory category, int id) {
    if (WasSeen(category, id)) return false;
    MarkAsSeen(category, std::array{id});
    return true;
}

void SeenEntitiesManager::MarkAsSeen(SeenCategory category, std::span<const int> ids) {
    auto marks = Known_;
    for (const int id : ids) marks[category][id] = true;
    if (marks != Known_) Save(std::move(marks));
}

void SeenEntitiesManager::Reset(SeenCategory category) {
    auto marks = Known_;
    for (auto& [id, wasSeen] : marks[category]) wasSeen = false;
    Save(std::move(marks));
}

void SeenEntitiesManager::Delete(SeenCategory category) {
    auto marks = Known_;
    marks[category].clear();
    Save(std::move(marks));
}

void SeenEntitiesManager::Keep(SeenCategory category, std::span<const int> ids) {
    auto marks = Known_;
    marks[category].clear();
    for (const int id : ids)
        if (WasSeen(category, id)) marks[category][id] = true;
    if (marks != Known_) Save(std::move(marks));
}

void SeenEntitiesManager::Save(Marks marks) {
    _prefs->SetString(Key, Core::ToJson(marks).dump());
    SetKnown(std::move(marks));
}

} // namespace Game::Client::SeenEntities
