#pragma once

namespace Game::Common::Base {}
namespace Game::Common::Definitions {}
namespace Game::Common::Entities {}
namespace Game::Common::Fight {
namespace Actors {}
namespace GameModes {}
namespace InteractiveObjects {}
namespace PerkSystem {}
namespace SpawnSystem {}
namespace StatsTracker {}
} // namespace Game::Common::Fight

/// The server's fight builds on the shared one, and calls its things by their short names.
namespace Game::Server::Fight {

namespace Base = Common::Base;
namespace Definitions = Common::Definitions;
namespace Entities = Common::Entities;
using namespace Common::Fight;

namespace Actors {
using namespace Common::Fight::Actors;
}
namespace GameModes {
using namespace Common::Fight::GameModes;
}
namespace InteractiveObjects {
using namespace Common::Fight::InteractiveObjects;
}
namespace PerkSystem {
using namespace Common::Fight::PerkSystem;
}
namespace SpawnSystem {
using namespace Common::Fight::SpawnSystem;
}
namespace StatsTracker {
using namespace Common::Fight::StatsTracker;
}

} // namespace Game::Server::Fight
