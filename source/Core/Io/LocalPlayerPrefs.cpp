/*
 * Holds the settings in a map that is filled from the file once, in the constructor, and answers
 * reads from there. Set marks the map as changed only when a value differs, and Save then writes
 * the whole map anew. Until Save is called, a change lives in memory alone.
 */
#include "Core/Io/LocalPlayerPrefs.h"

#include "Core/Base/Guard.h"

#include <nlohmann/json.hpp>

namespace Core {

using Json = nlohmann::ordered_json;

LocalPlayerPrefs::LocalPlayerPrefs(Files files, std::filesystem::path name)
    : _files(std::move(files))
    , _name(std::move(name)) {
    // A damaged file must not keep the program from starting; it is kept aside.
    if (Guarded("preferences", [this] { Load(); })) return;
    // Load may have stored some keys before a later one failed, such as one that holds null, so
    // the half-filled map is emptied.
    _values.clear();
    std::error_code ignored;
    std::filesystem::rename(_files.PathOf(_name), _files.PathOf(_name.string() + ".damaged"), ignored);
}

void LocalPlayerPrefs::Load() {
    const auto text = _files.ReadText(_name);
    if (!text) return;
    const auto json = Json::parse(*text);
    for (const auto& [key, value] : json.items()) {
        if (value.is_string())
            _values[key] = value.get<std::string>();
        else
            _values[key] = value.get<int>();
    }
}

void LocalPlayerPrefs::Set(const std::string& key, Value value) {
    const auto found = _values.find(key);
    if (found != _values.end() && found->second == value) return;
    _values[key] = std::move(value);
    _isChanged = true;
}

std::string LocalPlayerPrefs::GetString(const std::string& key, std::string defaultValue) const {
    const auto found = _values.find(key);
    const auto* text = found != _values.end() ? std::get_if<std::string>(&found->second) : nullptr;
    return text ? *text : defaultValue;
}

int LocalPlayerPrefs::GetInt(const std::string& key, int defaultValue) const {
    const auto found = _values.find(key);
    const auto* number = found != _values.end() ? std::get_if<int>(&found->second) : nullptr;
    return number ? *number : defaultValue;
}

void LocalPlayerPrefs::Save() {
    if (!_isChanged) return;
    Json json = Json::object();
    for (const auto& [key, value] : _values)
        std::visit([&](const auto& content) { json[key] = content; }, value);
    // Without the replace handler, a text that isn't valid UTF-8 would make dump throw. The mark
    // is cleared last, so a write that throws is tried again by the next Save.
    _files.WriteText(_name, json.dump(1, ' ', false, Json::error_handler_t::replace));
    _isChanged = false;
}

} // namespace Core
