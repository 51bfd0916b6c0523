#pragma once

#include <memory>
#include <utility>

namespace Core {

/// A member by which work that was put off knows whether its owner still lives:
///
///     dispatcher->Dispatch(_lifetime.Guard([this] { … }));
///
/// The work has to run on the thread on which the owner ends.
class Lifetime {
public:
    Lifetime() = default;
    Lifetime(const Lifetime&) = delete;
    Lifetime& operator=(const Lifetime&) = delete;

    template <class F> auto Guard(F work) const {
        return [token = std::weak_ptr(_token), work = std::move(work)]() mutable {
            if (!token.expired()) work();
        };
    }

private:
    std::shared_ptr<char> _token = std::make_shared<char>();
};

} // namespace Core
