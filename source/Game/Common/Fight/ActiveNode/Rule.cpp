#include "Game/Common/Fight/ActiveNode/Rule.h"

namespace Game::Common::Fight::inline ActiveNode {

void Read::Enter() {
    Next = Of->Node.Readers;
    Previous = &Of->Node.Readers;
    *Previous = this;
    if (Next) Next->Previous = &Next;
}

void Read::Leave() {
    if (!Previous) return;
    *Previous = Next;
    if (Next) Next->Previous = Previous;
    Previous = nullptr;
}

RuleInstance::~RuleInstance() {
    for (auto& read : _reads) read.Leave();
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
    Recording() : _first(notes.size()), _outer(std::exchange(Entity::Recorder, this)) {}
    Recording(const Recording&) = delete;
    Recording& operator=(const Recording&) = delete;
    ~Recording() {
        Entity::Recorder = _outer;
        notes.resize(_first);
    }

    void Note(const Entity& entity, const Core::Member& property) override {
        const std::pair note(&entity, &property);
        if (std::find(notes.begin() + _first, notes.end(), note) == notes.end()) notes.push_back(note);
    }

    std::span<const std::pair<const Entity*, const Core::Member*>> Notes() const {
        return std::span(notes).subspan(_first);
    }

private:
    size_t _first;
    ReadRecorder* _outer;
};

} // namespace

void RuleInstance::Record(Core::FunctionRef<void()> compute) {
    Recording recording;
    try {
        compute();
    } catch (const Core::Error& error) {
        if (error.Kind() != Core::ErrorKind::NullReference) throw;
    }

    const auto notes = recording.Notes();
    const bool isSame = std::ranges::equal(notes, _reads, [](const auto& note, const Read& read) {
        return note.first == read.Of && note.second == read.Property;
    });
    if (isSame) return;
    for (auto& read : _reads) read.Leave();
    _reads.clear();
    _reads.reserve(notes.size());
    for (const auto& [entity, property] : notes)
        _reads.push_back({const_cast<Entity*>(entity), property, this}); // read by a getter, so const
    for (auto& read : _reads) read.Enter();
}

} // namespace Game::Common::Fight::inline ActiveNode
