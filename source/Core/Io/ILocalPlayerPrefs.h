#pragma once

#include <string>

namespace Core {

/// Small settings that survive the program: a text or a 32-bit number under each key.
class ILocalPlayerPrefs {
public:
    virtual ~ILocalPlayerPrefs() = default;
    virtual void SetString(const std::string& key, std::string value) = 0;
    virtual void SetInt(const std::string& key, int value) = 0;
    /// The default also when the key holds the other kind.
    virtual std::string GetString(const std::string& key, std::string defaultValue = "") const = 0;
    virtual int GetInt(const std::string& key, int defaultValue = 0) const = 0;
    virtual bool Exists(const std::string& key) const = 0;
    virtual void DeleteKey(const std::string& key) = 0;

    /// Kept as the number 1 or 0.
    void SetBool(const std::string& key, bool value) { SetInt(key, value ? 1 : 0); }
    /// Any number above 0 is true.
    bool GetBool(const std::string& key, bool defaultValue = false) const {
        return GetInt(key, defaultValue ? 1 : 0) > 0;
    }
};

} // namespace Core
