#pragma once

#include "Game/Common/Base/Rect.h"
#include "Game/Common/Base/Vector2.h"

namespace Game::Common::Definitions::Models::Level {

/// The ground of a location.
struct LevelDef {
    RECORD(LevelDef);

    MEMBER_ENUM(ObjectType, int, Unknown, Obstacle, Decor);

    struct ObjectOnLevel {
        RECORD(ObjectOnLevel);

        ObjectType Type = ObjectType::Unknown;
        Core::Text DefName; // sprite of a decor
        int DefId = 0;      // of an obstacle
        Base::Vector2 Position;
        float Rotation = 0;  // degrees
        Base::Vector2 Scale; // or the size, where the sprite is tiled
        int OrderInLayer = 0;
    };

    int Id = 0;
    std::optional<int> GraphicLocationId; // the world whose pictures it uses, if not its own
    std::optional<int> SoundLocationId;   // the same for sounds
    Base::Rect Rect;
    Core::List<Core::Box<ObjectOnLevel>> Objects;
    Base::Vector2 HugeBackgroundOriginalSize; // pixels
};

} // namespace Game::Common::Definitions::Models::Level
