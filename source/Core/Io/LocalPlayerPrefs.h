#pragma once

#include "Core/Io/Files.h"

#include <map>
#include <variant>

namespace Core {

/// Small settings that survive the program: a text or a 32-bit number under each key, in one JSON file.
/// Whoever runs the frames calls Save at the end of each, and on pause and quit.
class LocalPlayerPrefs {
public:
    explicit LocalPlayerPrefs(Files files, std::filesystem::path name = "preferences.json");

    void SetString(const std::string& key, std::string value) { Set(key, std::move(value)); }
    void SetInt(const std::string& key, int value) { Set(key, value); }
    /// Kept as the number 1 or 0.
    void SetBool(const std::string& key, bool value) { Set(key, value ? 1 : 0); }
    /// The default also when the key holds the other kind.
    std::string GetString(const std::string& key, std::string defaultValue = "") const;
    int GetInt(const std::string& key, int defaultValue = 0) const;
    /// Any number above 0 is true.
    bool GetBool(const std::string& key, bool defaultValue = false) const {
        return GetInt(key, defaultValue ? 1 : 0) > 0;
    }
    bool Exists(const std::string& key) const { return _values.contains(key); }
    void DeleteKey(const std::string& key) { _isChanged |= _values.erase(key) > 0; }

    /// Writes what has changed since the last time.
    void Save();

private:
    using Value = std::variant<std::string, int>;
    void Set(const std::string& key, Value value);
    void Load();

    Files _files;
    std::filesystem::path _name;
    std::map<std::string, Value> _values;
    bool _isChanged = false;
};

} // namespace Core
