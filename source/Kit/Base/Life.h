#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Kit {

/// Tells whether something is still there. Each living thing has a slot, whose generation grows when it ends;
/// so a life that ended is known by an index and a compare, whoever has the slot now. Main thread only.
class Life {
public:
    /// No life at all, which never ends.
    Life() = default;
    static Life Begin();

    bool IsNone() const { return _generation == 0; }
    bool IsAlive() const { return _generation != 0 && _generations[_slot] == _generation; }
    void End() const;

    uint32_t Slot() const { return _slot; }
    friend bool operator==(Life, Life) = default;

private:
    static inline std::vector<uint32_t> _generations;
    static inline std::vector<uint32_t> _free;

    uint32_t _slot = 0;
    uint32_t _generation = 0;
};

/// What a scene owns: objects and components. Everybody else holds them by Handle.
class Living {
public:
    Living(const Living&) = delete;
    Living& operator=(const Living&) = delete;

    Kit::Life Life() const { return _life; }
    /// For logs: where it stands and what it is.
    virtual std::string Describe() const = 0;

protected:
    Living() : _life(Kit::Life::Begin()) {}
    virtual ~Living() { _life.End(); }
    void EndLife() { _life.End(); }

private:
    const Kit::Life _life;
};

} // namespace Kit
