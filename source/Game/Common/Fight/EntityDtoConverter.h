#pragma once

#include "Game/Common/Fight/ActiveNode/Entity.h"
#include "Game/Common/Fight/Protocol/EntityDto.h"

/// Entities as records of a snapshot, and back. Whoever reads a snapshot calls FromDto for all its records,
/// then ResolveReferences for all of them: a record may refer to any other.
namespace Game::Common::Fight::EntityDtoConverter {

Protocol::EntityDto ToDto(Entity& entity);

/// The client's entity for the record: the one under its id, or a new one. References are left as they are.
Entity& FromDto(const Protocol::EntityDto& dto, RavuVeva& core, NetPlayer& netPlayer, bool& isCreated);
void ResolveReferences(const Protocol::EntityDto& dto, Entity& entity, RavuVeva& core, NetPlayer& netPlayer);

} // namespace Game::Common::Fight::EntityDtoConverter
