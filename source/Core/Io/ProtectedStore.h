#pragma once

#include "Core/Io/Files.h"

#include <map>

namespace Core {

/// Secrets such as sign-in tokens: a text under each key, sealed with a key that lies in a second file. Only
/// the owner can read either, and nothing of them is ever logged.
class ProtectedStore {
public:
    explicit ProtectedStore(Files files);

    /// Nothing when the key is not there.
    std::optional<std::string> Get(const std::string& key) const;
    void Set(const std::string& key, std::string value);
    void Delete(const std::string& key);

private:
    void Save() const;

    Files _files;
    std::vector<std::byte> _key;
    std::map<std::string, std::string> _values;
};

} // namespace Core
