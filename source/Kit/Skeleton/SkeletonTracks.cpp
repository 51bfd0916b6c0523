/*
 * Plays entries on numbered tracks and writes the result into the skeleton's pose. Setting and
 * queueing only rearrange a track; the pose changes in Advance, which takes the old entries back
 * out, moves the tracks on, applies them from the lowest index up and solves the skeleton. What
 * happens on the way is noted and raised at the very end. Within a track an entry goes from
 * Waiting to Current to Fading.
 */
#include "Kit/Skeleton/SkeletonTracks.h"

#include "Core/Base/Recycled.h"
#include "Kit/Base/Passes.h"

#include <limits>

namespace Kit {

namespace {

/// When the next entry begins, in the time of the one before it.
double StartOfNext(const TrackEntry& entry, const TrackEntry& next) {
    if (next.Delay > 0) return next.Delay;
    const float length = entry.Duration();
    // A looping entry is left at the end of the pass it is in: with a length of 2 and a Time of
    // 4.5 that is (2 + 1) * 2 = 6.
    return entry.Loops && length > 0 ? (std::floor(entry.Time / length) + 1) * length : length;
}

} // namespace

Core::Ref<TrackEntry> SkeletonTracks::Set(size_t track, std::string_view animation, bool loops) {
    auto entry = MakeEntry(animation, loops);
    Replace(track, entry);
    return entry;
}

Core::Ref<TrackEntry> SkeletonTracks::Queue(size_t track, std::string_view animation, bool loops,
                                            float delay) {
    auto entry = MakeEntry(animation, loops);
    entry->Delay = delay;
    Append(track, entry);
    return entry;
}

Core::Ref<TrackEntry> SkeletonTracks::SetEmpty(size_t track, float mixTime) {
    auto entry = Core::MakeRecycled<TrackEntry>(nullptr, false);
    entry->MixTime = mixTime;
    Replace(track, entry);
    return entry;
}

Core::Ref<TrackEntry> SkeletonTracks::QueueEmpty(size_t track, float mixTime, float delay) {
    auto entry = Core::MakeRecycled<TrackEntry>(nullptr, false);
    entry->MixTime = mixTime;
    entry->Delay = delay;
    Append(track, entry);
    return entry;
}

void SkeletonTracks::Clear(size_t track) {
    if (track >= _tracks.size()) return;
    if (_tracks[track].Current) _tracks[track].Current->_isReplaced = true;
    _tracks[track].Clear();
}

void SkeletonTracks::ClearAll() {
    for (size_t i = 0; i < _tracks.size(); ++i) Clear(i);
}

Core::Ref<TrackEntry> SkeletonTracks::Current(size_t track) const {
    return track < _tracks.size() ? _tracks[track].Current : nullptr;
}

Core::Ref<TrackEntry> SkeletonTracks::MakeEntry(std::string_view animation, bool loops) const {
    const auto& data = _skeleton.Data();
    const auto found = data->FindAnimation(animation);
    if (!found) Core::Fail(Core::ErrorKind::KeyNotFound, "The skeleton has no animation \"{0}\"", animation);
    return Core::MakeRecycled<TrackEntry>(Core::Ref<const SkeletonAnimation>(data, found.Get()), loops);
}

void SkeletonTracks::Replace(size_t index, const Core::Ref<TrackEntry>& entry) {
    if (_tracks.size() <= index) _tracks.resize(index + 1);
    auto& track = _tracks[index];
    // Drops the notices of the replaced entry that are still to be raised. The entry itself goes
    // on in Fading, so that the new one has something to mix with.
    if (track.Current) track.Current->_isReplaced = true;
    track.Waiting.clear();
    Start(track, entry);
}

void SkeletonTracks::Append(size_t track, const Core::Ref<TrackEntry>& entry) {
    if (!Current(track)) {
        if (entry->Delay <= 0) return Replace(track, entry);
        // A delay counts from the start of the entry before, so an empty one is put there to wait
        // behind.
        SetEmpty(track, 0);
    }
    _tracks[track].Waiting.push_back(entry);
}

void SkeletonTracks::Start(Track& track, const Core::Ref<TrackEntry>& entry) {
    if (track.Current) {
        // Once the current entry hides the older ones they can go. Until then the mix may hold
        // more than two entries.
        if (track.Current->IsMixedIn()) track.Fading.clear();
        track.Fading.push_back(track.Current);
    }
    track.Current = entry;
}

void SkeletonTracks::Advance(float seconds) {
    // Moving on may drop entries, and those could not be taken out of the pose afterwards.
    Undo();
    for (auto& track : _tracks)
        if (track.Current) Advance(track, seconds);
    // Once more for those that have begun: what they mix with is the set-up pose.
    Undo();
    for (const auto& track : _tracks)
        if (track.Current) Apply(track);
    _skeleton.Solve();
    RaiseNotices();
}

void SkeletonTracks::Undo() {
    const auto& setUp = _skeleton.Data()->SetUp();
    for (const auto& track : _tracks) {
        for (const auto& entry : track.Fading) entry->Undo(setUp, _skeleton.Pose);
        if (track.Current) track.Current->Undo(setUp, _skeleton.Pose);
    }
}

void SkeletonTracks::Advance(Track& track, float seconds) {
    if (track.Current->IsMixedIn()) track.Fading.clear();
    for (const auto& entry : track.Fading) {
        entry->Time += seconds * entry->Speed;
        entry->_mixed += seconds;
    }
    // Each round plays up to the start of the next entry and hands on the time that is left, so
    // one long step can pass through several short entries.
    while (true) {
        const auto entry = track.Current;
        const double until = entry->Time + seconds * entry->Speed;
        const double next = track.Waiting.empty() ? std::numeric_limits<double>::infinity()
                                                  : StartOfNext(*entry, *track.Waiting.front());
        if (until < next) {
            Play(entry, until);
            entry->_mixed += seconds;
            break;
        }
        // A delay that has already gone by starts the next entry now, not in the past. With Time
        // 0.9, Speed 2, a step of 0.1 and a next start of 1, until is 1.1 and 0.05 seconds are
        // left over.
        const double end = std::max(next, entry->Time);
        const float rest = entry->Speed > 0 ? static_cast<float>(until - end) / entry->Speed : seconds;
        Play(entry, end);
        entry->_mixed += seconds - rest;
        seconds = rest;
        Start(track, track.Waiting.front());
        track.Waiting.erase(track.Waiting.begin());
    }
    const auto& current = *track.Current;
    // A finished empty entry frees its track. With others waiting it stays, as their start is
    // counted by its time.
    if (!current._animation && current.IsComplete() && track.Waiting.empty()) track.Clear();
}

void SkeletonTracks::Play(const Core::Ref<TrackEntry>& entry, double until) {
    // -1 puts an event at second 0 inside the first step instead of on its edge.
    const double from = entry->_isNew ? -1 : entry->Time;
    if (std::exchange(entry->_isNew, false)) Note(entry, &entry->Started, nullptr);
    entry->Time = until;

    const float length = entry->Duration();
    ForEachPass(from, until, entry->Loops ? length : 0, [&](const Pass& pass) {
        if (entry->_animation)
            for (const auto& event : entry->_animation->Events)
                if (pass.Meets(event.Time)) Note(entry, nullptr, &event);
        if (pass.Meets(length)) Note(entry, &entry->Completed, nullptr);
    });
}

void SkeletonTracks::Apply(const Track& track) {
    const auto& setUp = _skeleton.Data()->SetUp();
    auto& pose = _skeleton.Pose;
    if (track.Current->Weight() == 1) return track.Current->Apply(setUp, pose);
    // Each entry is laid over the pose of the lower tracks, so an empty one leads back to that.
    // With 0.1 of a MixTime of 0.4 gone, the current entry has a weight of 0.25.
    _below = pose;
    const auto mix = [&](const TrackEntry& entry) {
        _entryPose = _below;
        entry.Apply(setUp, _entryPose);
        pose.Approach(_entryPose, entry.Weight());
    };
    for (const auto& entry : track.Fading) mix(*entry);
    mix(*track.Current);
}

void SkeletonTracks::Note(const Core::Ref<TrackEntry>& entry, const Core::Event<>* event,
                          const SkeletonEvent* happened) {
    _notices->Waiting.push_back({entry, event, happened});
}

void SkeletonTracks::RaiseNotices() {
    // Nothing else of this object is touched from here on: a listener may destroy it. One that moves it on
    // adds notices to those that wait.
    const auto notices = _notices;
    if (notices->AreBeingRaised) return;
    notices->AreBeingRaised = true;
    for (size_t i = 0; i < notices->Waiting.size(); ++i) {
        // A copy, since a listener may make the list grow and move. It also keeps the entry alive,
        // which holds the event.
        const auto [entry, event, happened] = notices->Waiting[i];
        if (entry->_isReplaced) continue;
        if (event)
            event->Invoke();
        else
            entry->Happened.Invoke(happened->Name);
    }
    notices->Waiting.clear();
    notices->AreBeingRaised = false;
}

} // namespace Kit
