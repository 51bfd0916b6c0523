/*
 * Names the fields of a burst and of the settings, in the order of their declaration.
 */
#include "Kit/Effects/ParticleSettings.h"

namespace Kit {

FIELDS(ParticleBurst, Time, Count);
FIELDS(ParticleSettings, Duration, Loop, Rate, Bursts, Limit, Shape, Length, Angle, InWorld, Gravity,
       Lifetime, Speed, Size, Turn, SizeFactorY, Color, SizeOverLife, ColorOverLife);

} // namespace Kit
