/*
 * Declares the client-side entity that tells, through a single property, which cut scene is being
 * played.
 */
#pragma once

#include "Game/Common/Fight/ActiveNode/Metatype.h"

namespace Game::Client::Fight::CutScene {

using namespace Common::Fight;

class CutSceneManager final : public Entity {
    CLASS(CutSceneManager, Entity, Code<Protocol::EntityTypeCode::CutSceneManager, Side::Client>)
    PROPERTY(CutSceneId, int) = 0; // 0 while none is played
};

} // namespace Game::Client::Fight::CutScene
