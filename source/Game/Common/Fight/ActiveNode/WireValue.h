#pragma once

#include "Core/Reflection/Value.h"
#include "Game/Common/Fight/ActiveNode/Link.h"

namespace Game::Common::Fight::inline ActiveNode {

class Domain;
class NetPlayer;

bool IsLink(const Core::TypeInfo& type);

/// Whether a value can travel in that form: as it is, with entities as node ids, or where the form may be
/// absent.
bool Travels(const Core::TypeInfo& type, const Core::TypeInfo& form);

/// An entity that isn't there, or not activated, becomes 0.
void ToWire(const Core::TypeInfo& type, const void* value, const Core::TypeInfo& form, void* travelling);
Core::Value ToWire(const Core::TypeInfo& type, const void* value, const Core::TypeInfo& form);

/// Finds the entities by their ids among those of the player. Unknown ids and wrong classes are errors. The
/// first one needs a form in which the type travels; the second one makes sure of it.
void FromWire(const Core::TypeInfo& form, const void* travelling, const Core::TypeInfo& type, void* value,
              const Domain& domain, const NetPlayer& player);
Core::Value FromWire(const Core::Value& travelling, const Core::TypeInfo& type, const Domain& domain,
                     const NetPlayer& player);

} // namespace Game::Common::Fight::inline ActiveNode
