/*
 * Records which properties a rule reads while it computes its value, and links these reads into
 * the entities, so that a change can find the rules it concerns. During Record the reads are noted
 * through Entity::Recorder, and the old links are replaced if the new set differs. Forget unlinks
 * them when the rule ends or is destroyed.
 */
#include "Game/Common/Fight/ActiveNode/Rule.h"

namespace Game::Common::Fight::inline ActiveNode {

void Read::Enter() {
    Next = Of->Node.Readers;
    Previous = &Of->Node.Readers;
    *Previous = this;
    if (Next) Next->Previous = &Next;
}

// Previous is the address of whatever pointer leads here, the head or a neighbour's Next, so no
// search is needed. Null means not linked, which makes a second call do nothing.
void Read::Leave() {
    if (!Previous) return;
    *Previous = Next;
    if (Next) Next->Previous = Previous;
    Previous = nullptr;
}

RuleInstance::~RuleInstance() {
    Forget();
}

void RuleInstance::End() {
    HasEnded = true;
    Forget();
}

void RuleInstance::Forget() {
    for (auto& read : _reads) read.Leave();
    _reads.clear();
}

void RuleInstance::Tell(SubscriptionKind kind, const void* argument) {
    Here.Call(kind, Watched, argument);
    Of.Everywhere.Call(kind, Watched, argument);
}

namespace {

/// Keeps its memory, since the rules of a fight are computed all the time.
thread_local std::vector<std::pair<const Entity*, const Core::Member*>> notes;

class Recording final : public ReadRecorder {
public:
    // Computations can nest, so the outer recorder is kept; an index marks where the own notes
    // start, as the shared vector may move when it grows.
    Recording() : _first(notes.size()), _outer(std::exchange(Entity::Recorder, this)) {}
    Recording(const Recording&) = delete;
    Recording& operator=(const Recording&) = delete;
    ~Recording() {
        Entity::Recorder = _outer;
        notes.resize(_first);
    }

    void Note(const Entity& entity, const Core::Member& property) override {
        notes.emplace_back(&entity, &property);
    }

    /// Each once. The order is always the same, and means nothing.
    std::span<const std::pair<const Entity*, const Core::Member*>> Notes() const {
        const auto all = std::span(notes).subspan(_first);
        std::ranges::sort(all);
        return all.first(all.size() - std::ranges::unique(all).size());
    }

private:
    size_t _first;
    ReadRecorder* _outer;
};

} // namespace

void RuleInstance::Record(Core::FunctionRef<void()> compute) {
    Recording recording;
    std::exception_ptr failure;
    try {
        compute();
    } catch (const Core::Error& error) {
        if (error.Kind() != Core::ErrorKind::NullReference) failure = std::current_exception();
    } catch (...) {
        failure = std::current_exception();
    }

    const auto notes = recording.Notes();
    const bool isSame = std::ranges::equal(notes, _reads, [](const auto& note, const Read& read) {
        return note.first == read.Of && note.second == read.Property;
    });
    if (!isSame) {
        Forget();
        _reads.reserve(notes.size());
        for (const auto& [entity, property] : notes)
            _reads.push_back({const_cast<Entity*>(entity), property, this}); // read by a getter, so const
        // Linked only once the vector is full, since neighbours keep pointers into its elements,
        // which mustn't move.
        for (auto& read : _reads) read.Enter();
    }
    // Raised only after the reads are in place, so that a change of one of them can lead to
    // another try.
    if (failure) std::rethrow_exception(failure);
}

} // namespace Game::Common::Fight::inline ActiveNode
