/*
 * Reads a sound bank from a zip archive whose "bank.json" lists the events, and finds events by
 * path or id. BankReader parses that text, completes the events with ids, parameter indices and
 * waves, and notes in a shared string what it is working on. The constructor puts that note into
 * its error, so a bank either loads whole or fails with the place named.
 */
#include "Kit/Audio/SoundBank.h"

#include "Core/Io/Zip.h"
#include "Core/Records/Json.h"
#include "Kit/Assets/Asset.h"

#include <nlohmann/json.hpp>

namespace Kit {

namespace {

const std::string TextName = "bank.json";

struct BankText {
    RECORD(BankText);
    Core::Text Bank; // none where it goes by several names
    Core::List<SoundEvent> Events;
};
FIELDS(BankText, Bank, Events);

class BankReader {
public:
    /// `place` tells what is being read, for errors.
    BankReader(std::span<const std::byte> archive, std::string& place) : _archive(archive), _place(place) {}

    Core::List<SoundEvent> ReadEvents(const std::string& name) {
        _place = TextName;
        auto bank = Core::FromJson<BankText>(ParseJson(ReadFile(TextName)), Core::JsonKeys::AnyCase);
        // A bank that names itself must be loaded under that name; one without a name is accepted
        // under any.
        if (!bank.Bank.IsNil() && bank.Bank.String() != name) Refuse("it is of the bank \"{0}\"", bank.Bank);
        for (auto& event : bank.Events) Complete(event);
        return std::move(bank.Events);
    }

private:
    template <class... Args> [[noreturn]] static void Refuse(std::string_view reason, const Args&... args) {
        Core::Fail(Core::ErrorKind::InvalidData, reason, args...);
    }

    std::vector<std::byte> ReadFile(const std::string& name) const {
        auto bytes = _archive.Read(name);
        if (!bytes) Refuse("there is no file \"{0}\"", name);
        return std::move(*bytes);
    }

    void Complete(SoundEvent& event) {
        // An event without an id of its own gets one from its path, so the same path leads to the
        // same id at each loading.
        if (event.Id == Hash128()) event.Id = Hash128::Of(event.Path);
        for (auto& layer : event.Layers) {
            // Set anew for each layer, because the wave's name is appended below: an event
            // "music/intro" gives "music/intro, a.wav", then "music/intro, b.wav".
            _place = event.Path;
            FindParameters(layer.Volume, event);
            FindParameters(layer.Pitch, event);
            _place += ", " + layer.Wave.String();
            // The first use of a name makes an empty entry, which is then filled. Layers that name
            // the same wave share one object, and its file is read once.
            auto& wave = _waves[layer.Wave];
            if (!wave) wave = Core::Make<Wave>(ReadFile(layer.Wave));
            layer.Sound = wave;
        }
    }

    // Turns the names of parameters into their indices within the event. A name that the event
    // doesn't have refuses the whole bank.
    static void FindParameters(SoundFactor& factor, const SoundEvent& event) {
        for (auto& part : factor.Parts) {
            const auto index = event.IndexOfParameter(part.Parameter);
            if (!index) Refuse("it has no parameter \"{0}\"", part.Parameter);
            part.Index = *index;
        }
    }

    Core::ZipReader _archive;
    std::map<std::string, Core::Ref<const Wave>> _waves;
    std::string& _place;
};

} // namespace

SoundBank::SoundBank(const std::string& name, std::span<const std::byte> archive) {
    // Stands outside the try block so that the handler can read it. The first value serves for
    // errors in opening the archive, before ReadEvents sets another.
    std::string place = "archive";
    try {
        for (auto& event : BankReader(archive, place).ReadEvents(name)) {
            const auto shared = Core::Make<const SoundEvent>(std::move(event));
            // Both keys lead to the same object. If a path or an id occurs twice, the later event
            // takes the key.
            _events[shared->Path] = _events[shared->Id.ToString()] = shared;
        }
    } catch (const std::exception& error) {
        Core::Fail(Core::ErrorKind::InvalidData, "Sound bank \"{0}\", {1}: {2}", name, place, error.what());
    }
}

Core::Ref<const SoundEvent> SoundBank::Find(std::string_view pathOrId) const {
    // Ids may come with braces and dashes, which are removed from this copy only; ToString then
    // gives the spelling that the keys have. What doesn't parse as an id is looked up unchanged,
    // so a path keeps its dashes.
    std::string digits(pathOrId);
    std::erase_if(digits, [](char c) { return c == '-' || c == '{' || c == '}'; });
    const auto id = Hash128::Parse(digits);
    const auto found = _events.find(id ? id->ToString() : std::string(pathOrId));
    return found != _events.end() ? found->second : nullptr;
}

} // namespace Kit
