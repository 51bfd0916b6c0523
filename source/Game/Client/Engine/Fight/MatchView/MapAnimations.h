#pragma once

#include "Core/Ioc/Dep.h"
#include "Game/Client/Engine/Fight/MatchView/SkeletonPart.h"
#include "Game/Client/Rooms/RoomIdentity.h"
#include "Game/Common/Definitions/Models/Level/MapAnimationsDef.h"

namespace Game::Client::Engine::Fight::MatchView {

/// Something that moves on the map and belongs to nobody: a flag in the wind, a scene of the tutorial. Its
/// animations have sounds.
class SkeletonMapAnimationView final : public Kit::Component {
    CLASS(SkeletonMapAnimationView, Kit::Component)
public:
    using Settings = Common::Definitions::Models::Level::MapAnimationsDef::SkeletonMapAnimationSettings;
    using Entry = Animations::SkeletonAnimationController::Entry;

    void Build(Skeleton::ISkeletonManager& skeletons, const std::string& resourceId,
               const Settings& settings);

    Entry ForceSwitchAnimation(const std::string& animation, float mixDuration, bool loops = false);
    Entry QueueAnimation(const std::string& animation, bool loops, float mixDuration);
    void SwitchTo(const std::string& animation);

protected:
    void OnDestroy() override { Sound(""); }

private:
    void Sound(const std::string& animation) const;

    std::string _name;
    SkeletonPart _skeleton;
    uint64_t _soundId = 0;
};

/// All of the room's world.
class SkeletonAnimationObjectManager final {
    CLASS(SkeletonAnimationObjectManager)
public:
    void Build();
    /// One that stays hidden until a scenario shows it; none for an unknown name.
    Kit::Handle<SkeletonMapAnimationView> Interactive(const std::string& name) const;

private:
    Kit::Handle<SkeletonMapAnimationView> Make(const char* kind,
                                               const SkeletonMapAnimationView::Settings& settings) const;

    const Core::Dep<Skeleton::ISkeletonManager> _skeletons = Core::Service;
    const Core::Dep<Client::Rooms::RoomIdentity> _room = Core::Service;
    std::map<std::string, Kit::Handle<SkeletonMapAnimationView>> _interactive;
};

} // namespace Game::Client::Engine::Fight::MatchView
