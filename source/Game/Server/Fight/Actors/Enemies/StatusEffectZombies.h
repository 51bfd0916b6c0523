#pragma once

#include "Game/Server/Fight/Actors/Enemies/Enemy.h"

namespace Game::Server::Fight::Actors::Enemies {

/// When it dies, whoever is near comes under a status effect, and the other enemies go for him.
class StatusEffectZombie : public Enemy {
    CLASS(StatusEffectZombie, Enemy)
    PROPERTY(KillAssistTrackSystem, Core::Ptr<KillAssistTrack::KillAssistTrackSystem>) = {};

public:
    uint8_t GetKillAssistNetId(uint8_t victimNetId) const override {
        return CreditTo(KilledByNetId(), victimNetId);
    }

protected:
    struct Status {
        StatusEffectsSystem::StatusEffectType Type;
        int DurationMs;
        int AssistancePostDurationMs; // for which it still counts as help, once it is over
        float Radius;
        float ReaggrRadius;
        bool ApplyOnEnemy;
    };

    virtual Status DeathStatus() const = 0;
    void OnDie() override;

private:
    void Apply(const Status& status, Player& player);
};

class IcecreamEnemy final : public StatusEffectZombie {
    CLASS(IcecreamEnemy, StatusEffectZombie, Code<Protocol::EntityTypeCode::IcecreamEnemy, Side::Server>)
    Status DeathStatus() const override;
};

class CopEnemy final : public StatusEffectZombie {
    CLASS(CopEnemy, StatusEffectZombie, Code<Protocol::EntityTypeCode::CopEnemy, Side::Server>)
    Status DeathStatus() const override;
};

} // namespace Game::Server::Fight::Actors::Enemies
