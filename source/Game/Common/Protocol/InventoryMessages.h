/*
 * Declares the requests by which a player equips items, upgrades them, raises or tries a
 * character, and sets his avatar and name style. Each has a reply that carries nothing but a
 * result, so changed values aren't found in it. Most results are a StatusCode; only raising a
 * character has its own codes, which tell what was short.
 */
#pragma once

#include "Core/Records/Associative.h"
#include "Game/Common/Definitions/Enums/InventoryItemType.h"
#include "Game/Common/Protocol/PlayerMessage.h"
#include "Game/Common/Protocol/StatusCode.h"

namespace Game::Common::Protocol {

using Definitions::Enums::InventoryItemType;

// The failures count up from 1, and UnknownError stands apart at 100.
ENUM(UpdateInventoryStatus, int, Success, NoCard, NoMaterial, NoResource, NoGoldMurble, UnknownError = 100);

struct SelectInventoryC2S : RpcRequestPlayerMessage<struct SelectInventoryS2C> {
    VARIANT(SelectInventoryC2S, RpcPlayerMessage, Type::SelectInventoryC2S);

    // Keyed by type, so one request holds at most one item of each type.
    Core::Map<InventoryItemType, int> SelectedItems = Core::New;
    int TargetCharacterId = 0; // who gets the items; 0 when a character is selected
};

struct SelectInventoryS2C : RpcPlayerMessage {
    VARIANT(SelectInventoryS2C, RpcPlayerMessage, Type::SelectInventoryS2C);

    // The field has the name of its type and hides it within the struct, hence the qualified name.
    // UpgradeInventoryItemS2C needs the same.
    Protocol::StatusCode StatusCode = Protocol::StatusCode::Error;
};

struct UpgradeInventoryItemC2S : RpcRequestPlayerMessage<struct UpgradeInventoryItemS2C> {
    VARIANT(UpgradeInventoryItemC2S, RpcPlayerMessage, Type::UpgradeInventoryItemC2S);

    int ItemId = 0;
};

struct UpgradeInventoryItemS2C : RpcPlayerMessage {
    VARIANT(UpgradeInventoryItemS2C, RpcPlayerMessage, Type::UpgradeInventoryItemS2C);

    Protocol::StatusCode StatusCode = Protocol::StatusCode::Error;
};

/// Raises the character by a level.
struct UpdateCharacterC2S : RpcRequestPlayerMessage<struct UpdateCharacterS2C> {
    VARIANT(UpdateCharacterC2S, RpcPlayerMessage, Type::UpdateCharacterC2S);

    int CharacterId = 0;
};

struct UpdateCharacterS2C : RpcPlayerMessage {
    VARIANT(UpdateCharacterS2C, RpcPlayerMessage, Type::UpdateCharacterS2C);

    // Starts as Success, while the other replies here start as Error: a failure to raise the
    // character has to be written explicitly.
    UpdateInventoryStatus Status = UpdateInventoryStatus::Success;
};

struct TryCharacterC2S : RpcRequestPlayerMessage<struct TryCharacterS2C> {
    VARIANT(TryCharacterC2S, RpcPlayerMessage, Type::TryCharacterC2S);

    int CharacterId = 0;
};

struct TryCharacterS2C : RpcPlayerMessage {
    VARIANT(TryCharacterS2C, RpcPlayerMessage, Type::TryCharacterS2C);

    StatusCode Status = StatusCode::Error;
};

struct SetAvatarC2S : RpcRequestPlayerMessage<struct SetAvatarS2C> {
    VARIANT(SetAvatarC2S, RpcPlayerMessage, Type::SetAvatarC2S);

    int AvatarId = 0;
};

struct SetAvatarS2C : RpcPlayerMessage {
    VARIANT(SetAvatarS2C, RpcPlayerMessage, Type::SetAvatarS2C);

    StatusCode Status = StatusCode::Error;
};

struct SetNameStyleC2S : RpcRequestPlayerMessage<struct SetNameStyleS2C> {
    VARIANT(SetNameStyleC2S, RpcPlayerMessage, Type::SetNameStyleC2S);

    int NameStyleId = 0;
};

struct SetNameStyleS2C : RpcPlayerMessage {
    VARIANT(SetNameStyleS2C, RpcPlayerMessage, Type::SetNameStyleS2C);

    StatusCode Status = StatusCode::Error;
};

} // namespace Game::Common::Protocol
