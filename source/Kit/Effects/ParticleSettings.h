#pragma once

#include "Kit/Base/Color.h"
#include "Kit/Base/Curve.h"
#include "Kit/Base/Keyframes.h"
#include "Kit/Base/Range.h"
#include "Kit/Base/Vector2.h"

namespace Kit {

/// Where particles start, and which way they go.
ENUM(ParticleShape, uint8_t,
     Point,   // ahead, which is along the x axis
     Line,    // ahead from a line of that length, which lies across
     Cone,    // away from its tip, from anywhere within that length of it
     Circle); // outwards from anywhere in a circle with that radius

/// A number of particles at once.
struct ParticleBurst {
    RECORD(ParticleBurst);
    float Time = 0;
    int Count = 0;
};

/// How a system of particles looks and moves. Times are seconds, angles degrees.
struct ParticleSettings {
    RECORD(ParticleSettings);
    float Duration = 1; // in which it emits
    bool Loop = false;
    float Rate = 10; // particles a second; the first comes when its time is over
    Core::List<ParticleBurst> Bursts;
    int Limit = 1000; // living at a time

    ParticleShape Shape = ParticleShape::Point;
    float Length = 0;
    float Angle = 0;      // the most that they go to either side
    bool InWorld = false; // they stay behind when the system moves
    float Gravity = 0;    // pulls down in the space in which they live

    // For each particle somewhere in the range.
    Range Lifetime = {1, 1};
    Range Speed = {1, 1};
    Range Size = {1, 1};
    Range Turn;
    float SizeFactorY = 1;
    Kit::Color Color = Color::White;

    // Over its life, from 0 to 1.
    Curve SizeOverLife;
    Keyframes<Kit::Color> ColorOverLife;
};

} // namespace Kit
