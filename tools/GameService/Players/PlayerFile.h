#pragma once

#include "Core/Base/FunctionRef.h"
#include "tools/GameService/Players/Player.h"

#include <cstdio>
#include <filesystem>
#include <functional>
#include <optional>

namespace Tools::GameService {

/// Where a player is kept. As long as it lives, no other service gets the file; a copy beside it is there for
/// the day on which the file is damaged.
class PlayerFile {
public:
    struct Closer {
        void operator()(std::FILE* file) const { std::fclose(file); }
    };
    using Handle = std::unique_ptr<std::FILE, Closer>;

    /// Raises when another one has it, and says who.
    explicit PlayerFile(std::filesystem::path place);

    /// Nothing for somebody new. What is damaged gets another name, where it can be looked at, and `tell`
    /// hears of it.
    std::optional<Player> Read(Core::FunctionRef<bool(const Player&)> isSound,
                               const std::function<void(const std::string&)>& tell);
    void Write(const Player& player);

private:
    void SetAside() const;

    std::filesystem::path _place, _copy;
    Handle _file; // locked
};

} // namespace Tools::GameService
