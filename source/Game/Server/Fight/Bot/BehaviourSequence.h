#pragma once

#include <functional>
#include <vector>

namespace Game::Server::Fight::Bot {

class BotEntity;

/// What a bot considers: one choice after the other until one accepts, and then everything that he always
/// does. A sequence can be a choice of another, which accepts whenever its condition holds.
struct BehaviourSequence {
    std::function<bool(BotEntity&)> Precondition; // none means always
    std::vector<std::function<bool(BotEntity&)>> Choices;
    std::vector<std::function<void(BotEntity&)>> Always;

    bool operator()(BotEntity& bot) const {
        if (Precondition && !Precondition(bot)) return false;
        for (const auto& choice : Choices)
            if (choice(bot)) break;
        for (const auto& action : Always) action(bot);
        return true;
    }
};

/// For the mode of the bot's match.
BehaviourSequence CreateSequence(BotEntity& bot);

} // namespace Game::Server::Fight::Bot
