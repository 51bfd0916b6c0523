#pragma once

#include "Kit/Audio/SoundEvent.h"

#include <unordered_map>

namespace Kit {

/// The events of one archive, with the waves that they play.
class SoundBank {
public:
    /// The archive has a text, `bank.json`, and the waves that it names. Whatever is wrong with them is an
    /// invalid-data error.
    SoundBank(const std::string& name, std::span<const std::byte> archive);

    /// By path, or by id with or without dashes and braces. Empty when the bank has no such event.
    Core::Ref<const SoundEvent> Find(std::string_view pathOrId) const;

private:
    /// Under their paths, and under their ids as texts.
    std::unordered_map<std::string, Core::Ref<const SoundEvent>> _events;
};

} // namespace Kit
