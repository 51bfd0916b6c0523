/*
 * Lets code lay the two kinds of enemy traps without knowing the class that makes them; the caller
 * gets nothing back to hold them by.
 */
#pragma once

#include "Game/Common/Fight/InteractiveObjects/Descriptors/EnemyTrapDescriptor.h"
#include "Game/Server/Fight/SharedNames.h"

namespace Game::Server::Fight::InteractiveObjects {

/// Puts traps for enemies on the map.
class ITrapFactory {
public:
    virtual ~ITrapFactory() = default;
    virtual void Create(const Descriptors::EnemyTrapDescriptor& descriptor) = 0;
    virtual void Create(const Descriptors::EnemyBaitTrapDescriptor& descriptor) = 0;
};

} // namespace Game::Server::Fight::InteractiveObjects
