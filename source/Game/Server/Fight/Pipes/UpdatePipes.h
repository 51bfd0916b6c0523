#pragma once

#include "Game/Common/Fight/ActiveNode/Extensions.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight::Pipes {

/// Ends the pipes whose far end has left or doesn't fit any more, and makes one for each newcomer that does.
/// `getFarEnd` is the pipe's property.
template <class Pipe, class GetFarEnd, class Fits, class Initialize>
void UpdatePipes(Entity& owner, std::vector<Link<Pipe>>& pipes, GetFarEnd getFarEnd, Fits fits,
                 Initialize initialize) {
    using FarEnd = std::remove_reference_t<decltype(*std::invoke(getFarEnd, *pipes[0]))>;
    std::erase_if(pipes, [&](Link<Pipe> pipe) {
        const Link<FarEnd> end = std::invoke(getFarEnd, *pipe);
        if (end && fits(*end)) return false;
        DestroySelf(*pipe);
        return true;
    });
    for (const auto end : GetAll<FarEnd>(owner)) {
        const bool isConnected =
            std::ranges::any_of(pipes, [&](Link<Pipe> pipe) { return std::invoke(getFarEnd, *pipe) == end; });
        if (isConnected || !fits(*end)) continue;
        pipes.push_back(Create<Pipe>(owner, [&](Pipe& pipe) { initialize(pipe, *end); }));
    }
}

} // namespace Game::Server::Fight::Pipes
