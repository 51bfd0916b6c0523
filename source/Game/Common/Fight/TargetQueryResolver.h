#pragma once

#include "Game/Common/Base/Circle.h"
#include "Game/Common/Fight/ActiveNode/Domain.h"

#include <algorithm>
#include <optional>
#include <unordered_set>

namespace Game::Common::Fight {

/// Finds the actors of a kind that an effect reaches. With a greatest count the nearest ones come first;
/// otherwise the order is that of the fight.
class RavuvevaTargetQueryResolver {
public:
    using Ignored = std::unordered_set<int>; // entity ids

    explicit RavuvevaTargetQueryResolver(const Domain& domain) : _domain(domain) {}

    /// Also a disabled one; empty when there is none.
    template <class T> Link<T> GetSingleByEntity(int entityId) const {
        const auto all = _domain.All<T>();
        const auto found =
            std::ranges::find_if(all, [&](Link<T> each) { return each->EntityId() == entityId; });
        return found != all.end() ? *found : nullptr;
    }

    /// Those whose centre lies in it.
    template <class T>
    std::vector<Link<T>> QueryAvailableTargetsInCircle(Base::Vector2 point, float radius,
                                                       std::optional<int> maxCount = std::nullopt,
                                                       const Ignored& ignoredEntities = {}) const {
        return Query<T>(point, maxCount, ignoredEntities, [&](const T& target) {
            return (target.Position() - point).SqrMagnitude() <= radius * radius;
        });
    }

    /// Those whose body touches it. It opens by `sectorAngel` degrees around the direction.
    template <class T>
    std::vector<Link<T>> QueryAvailableTargetsInSector(Base::Vector2 point, Base::Vector2 direction,
                                                       float radius, float sectorAngel,
                                                       std::optional<int> maxCount = std::nullopt,
                                                       const Ignored& ignoredEntities = {}) const {
        const Base::Circle sector{point, radius};
        return Query<T>(point, maxCount, ignoredEntities, [&](const T& target) {
            return Base::Circle{target.Position(), target.BodyRadius()}.IntersectsSector(sector, direction,
                                                                                         sectorAngel);
        });
    }

private:
    template <class T, class Shape>
    std::vector<Link<T>> Query(Base::Vector2 point, std::optional<int> maxCount, const Ignored& ignored,
                               Shape contains) const {
        std::vector<Link<T>> found;
        for (const auto target : _domain.All<T>())
            if (target->IsEnabled() && !ignored.contains(target->EntityId()) && contains(*target))
                found.push_back(target);
        if (!maxCount) return found;
        std::ranges::stable_sort(found, {},
                                 [&](Link<T> target) { return (target->Position() - point).SqrMagnitude(); });
        if (std::ssize(found) > *maxCount) found.resize(*maxCount);
        return found;
    }

    const Domain& _domain;
};

} // namespace Game::Common::Fight
