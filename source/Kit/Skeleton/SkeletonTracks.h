#pragma once

#include "Kit/Skeleton/Skeleton.h"
#include "Kit/Skeleton/TrackEntry.h"

namespace Kit {

/// What a skeleton plays: on each track one animation after the other. Higher tracks write over lower ones
/// only what they have keys for.
class SkeletonTracks {
public:
    explicit SkeletonTracks(Skeleton& skeleton) : _skeleton(skeleton) {}
    SkeletonTracks(const SkeletonTracks&) = delete;
    SkeletonTracks& operator=(const SkeletonTracks&) = delete;

    /// In place of what plays there and waits. An animation that isn't there is an error.
    Core::Ref<TrackEntry> Set(size_t track, std::string_view animation, bool loops);
    /// Behind what plays there and waits.
    Core::Ref<TrackEntry> Queue(size_t track, std::string_view animation, bool loops, float delay = 0);
    /// Lets go of the skeleton over the mix time.
    Core::Ref<TrackEntry> SetEmpty(size_t track, float mixTime);
    Core::Ref<TrackEntry> QueueEmpty(size_t track, float mixTime, float delay = 0);
    /// The pose stays as it is.
    void Clear(size_t track);
    void ClearAll();
    /// What plays there; empty when nothing does.
    Core::Ref<TrackEntry> Current(size_t track) const;

    /// Moves on and solves the skeleton, then raises the events of its entries.
    void Advance(float seconds);

private:
    struct Track {
        std::vector<Core::Ref<TrackEntry>> Fading; // those before the current one, until it is mixed in
        Core::Ref<TrackEntry> Current;
        std::vector<Core::Ref<TrackEntry>> Waiting;

        void Clear() {
            Fading.clear();
            Current = nullptr;
            Waiting.clear();
        }
    };
    /// What listeners are still to be told.
    struct Notice {
        Core::Ref<TrackEntry> Entry;
        const Core::Event<>* Event; // null when something happened
        const SkeletonEvent* Happened;
    };
    struct Notices {
        std::vector<Notice> Waiting;
        bool AreBeingRaised = false;
    };

    Core::Ref<TrackEntry> MakeEntry(std::string_view animation, bool loops) const;
    void Replace(size_t track, const Core::Ref<TrackEntry>& entry);
    void Append(size_t track, const Core::Ref<TrackEntry>& entry);
    static void Start(Track& track, const Core::Ref<TrackEntry>& entry);

    void Undo();
    void Advance(Track& track, float seconds);
    /// Moves an entry on to a time, and notes what happens on the way.
    void Play(const Core::Ref<TrackEntry>& entry, double until);
    void Note(const Core::Ref<TrackEntry>& entry, const Core::Event<>* event, const SkeletonEvent* happened);
    void Apply(const Track& track);
    void RaiseNotices();

    Skeleton& _skeleton;
    std::vector<Track> _tracks;
    const std::shared_ptr<Notices> _notices = std::make_shared<Notices>();
    SkeletonPose _below, _entryPose; // for mixing
};

} // namespace Kit
