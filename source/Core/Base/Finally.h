#pragma once

#include <utility>

namespace Core {

/// Runs something at the end of its block, also when an error leaves that.
template <class F> class [[nodiscard]] Finally {
public:
    explicit Finally(F run) : _run(std::move(run)) {}
    ~Finally() { _run(); }
    Finally(const Finally&) = delete;
    Finally& operator=(const Finally&) = delete;

private:
    F _run;
};

} // namespace Core
