#include "Kit/Effects/ParticleSettings.h"

namespace Kit {

FIELDS(ParticleBurst, Time, Count);
FIELDS(ParticleSettings, Duration, Loop, Rate, Bursts, Limit, Shape, Length, Angle, InWorld, Gravity,
       Lifetime, Speed, Size, Turn, SizeFactorY, Color, SizeOverLife, ColorOverLife);

ParticleBurst ParticleBurst::ReadJson(const Core::Json& json) {
    const KeyText key(json);
    return {key.Time, Core::FromJson<int>(key.Value)};
}

} // namespace Kit
