#pragma once

#include "Core/Io/Files.h"
#include "Core/Io/ILocalPlayerPrefs.h"

#include <map>
#include <variant>

namespace Core {

/// Keeps them in one JSON file. Whoever runs the frames calls Save at the end of each, and on pause and quit.
class LocalPlayerPrefs : public ILocalPlayerPrefs {
public:
    explicit LocalPlayerPrefs(Files files, std::filesystem::path name = "preferences.json");

    void SetString(const std::string& key, std::string value) override { Set(key, std::move(value)); }
    void SetInt(const std::string& key, int value) override { Set(key, value); }
    std::string GetString(const std::string& key, std::string defaultValue = "") const override;
    int GetInt(const std::string& key, int defaultValue = 0) const override;
    bool Exists(const std::string& key) const override { return _values.contains(key); }
    void DeleteKey(const std::string& key) override { _isChanged |= _values.erase(key) > 0; }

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
