#pragma once

#include "Core/Io/ILocalPlayerPrefs.h"
#include "Core/Ioc/Dep.h"
#include "Core/Logging/ILogger.h"
#include "Core/Records/Associative.h"
#include "Core/Rx/ReactiveObject.h"
#include "Game/Client/SeenEntities/SeenCategory.h"

namespace Game::Client::SeenEntities {

/// What the player has looked at on this device. Whoever asks hears of changes.
class SeenEntitiesManager : public Core::Rx::ReactiveObject {
    CLASS(SeenEntitiesManager, Core::Rx::ReactiveObject)
public:
    using Marks = Core::SortedMap<SeenCategory, Core::SortedMap<int, bool>>; // true once an entity was seen

private:
    PROPERTY(Known, Marks);

public:
    SeenEntitiesManager(Core::Dep<Core::ILogger> log);

    /// False for what isn't known.
    bool WasSeen(SeenCategory category, int id) const;
    void MarkAsSeen(SeenCategory category, int id) { TrySetSeen(category, id); }
    void MarkAsSeen(SeenCategory category, std::span<const int> ids);
    /// False when it was seen before.
    bool TrySetSeen(SeenCategory category, int id);
    /// All that is known of the category is new again.
    void Reset(SeenCategory category);
    /// Forgets the category.
    void Delete(SeenCategory category);
    /// Forgets the others of the category.
    void Keep(SeenCategory category, std::span<const int> ids);

private:
    void Save(Marks marks);

    Core::Dep<Core::ILocalPlayerPrefs> _prefs = Core::Service;
};

} // namespace Game::Client::SeenEntities
