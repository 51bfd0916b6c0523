#pragma once

#include "Game/Client/Fight/Tutorial/ScenarioSteps/GuiSteps.h"
#include "Game/Client/Fight/Tutorial/ScenarioSteps/PlainSteps.h"
#include "Game/Client/Fight/Tutorial/TutorialRoom.h"
#include "Game/Common/Fight/Input/InputManagerEntity.h"

namespace Game::Client::Fight::Tutorial {

/// What the player can touch.
struct Controls {
    bool IsMoveStickShown = false;
    bool IsAttackStickShown = false;
    bool IsRageShown = false;
    bool IsPerkShown = false;
};

/// Stands for the views of the client's core: knows which controls they show, and what else they are told.
class Bridge final : public Entity, public IListener, public Controls {
    CLASS(Bridge, Entity, IListener)
public:
    ScenarioSteps::HintShowContainer Hints;
    std::vector<int> Reported;      // by the analytics steps
    std::vector<std::string> Shown; // every upper and middle hint, once in a row

    void Rules(ListenerContext& context) override;

private:
    Link<Input::InputManagerTutorialEntity> Sticks() const;
};

/// Lets the match of a room begin, as its view does.
Link<Bridge> Show(TutorialRoom& room);

/// Plays with the sticks alone, and only with those that are shown. He never reads the scenario.
struct Pilot {
    const ActiveNode::Domain& Fight;
    const Controls& Screen;
    bool IsShooting = true;
    Common::Base::Vector2 Way = {1, 0};

    void Play() const;
};

} // namespace Game::Client::Fight::Tutorial
