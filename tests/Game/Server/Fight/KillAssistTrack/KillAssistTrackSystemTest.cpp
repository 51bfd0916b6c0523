/*
 * Records two kill assists for one player and checks which is returned as time passes: the last
 * one added while it is valid, then the older one, which lasts longer.
 */
#include "Game/Server/Fight/KillAssistTrack/KillAssistTrackSystem.h"

#include "tests/Game/Server/Fight/TestMatch.h"

namespace Game::Server::Fight::KillAssistTrack {

TEST(KillAssistTrackSystem, CreditsTheLatestThatIsStillValid) {
    TestMatch match({1, 2});
    auto& tracks = match.Fight.Container.GetSingleton<KillAssistTrackSystem>();
    const auto record = [&](int durationMs) {
        auto& source = match.Fight.Container.Create<StatusEffectKillAssistance>();
        tracks.AddKillAssistTrack(1, source, durationMs);
        return Link<StatusEffectKillAssistance>(source);
    };
    const auto longer = record(5000);
    const auto later = record(3000);

    match.GoTo(61); // 3 s have passed
    EXPECT_EQ(tracks.GetKillAssistance(1), later);
    EXPECT_FALSE(tracks.GetKillAssistance(2));
    match.GoTo(62);
    EXPECT_EQ(tracks.GetKillAssistance(1), longer);
    EXPECT_FALSE(later->Node.IsValid());
    // An expired track is removed even without a query; its 5 s ended long before this frame.
    match.GoTo(222); // nobody has asked for 8 s
    EXPECT_FALSE(longer->Node.IsValid());
}

} // namespace Game::Server::Fight::KillAssistTrack
