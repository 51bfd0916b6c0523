#pragma once

#include "Core/Logging/LogManager.h"
#include "Core/Records/Associative.h"
#include "Core/ZipDb/ZipDb.h"

namespace Core {

/// A record in a zip archive: each field has an entry of its own and is read when somebody first asks for it.
/// Of some maps every element has its own entry. Safe from every thread; what it gave stays in place as long
/// as it lives.
template <class TDto> class ZipDbReader : public ZipDb {
public:
    explicit ZipDbReader(const std::filesystem::path& path)
        : ZipDb(TDto::RecordOf_(), sizeof(TDto), LogManager::GetLogger<ZipDbReader>(), path) {}
    explicit ZipDbReader(std::vector<std::byte> archive)
        : ZipDb(TDto::RecordOf_(), sizeof(TDto), LogManager::GetLogger<ZipDbReader>(), std::move(archive)) {}

    template <class T> const T& Get(T TDto::*field) {
        const auto offset = OffsetOf(field);
        if (!IsLoaded(offset)) LoadField(offset, &(_dto.*field));
        return _dto.*field;
    }

    /// One element of a map that is stored by elements. Empty when it has no value; a key without an entry
    /// raises an error.
    template <class K, class T>
    Ptr<const T> TryGetValue(SortedMap<K, Box<T>> TDto::*map, const std::type_identity_t<K>& key) {
        const std::scoped_lock lock(_mutex);
        auto& elements = _dto.*map;
        if (const auto known = elements.Get(key)) return known;
        Box<T> element = New;
        if (!LoadElement(OffsetOf(map), fmt::format("{}", key), TypeOf<T>, &*element)) return nullptr;
        return (elements[key] = std::move(element)).Get();
    }

private:
    template <class T> size_t OffsetOf(T TDto::*field) const {
        return reinterpret_cast<const std::byte*>(&(_dto.*field)) - reinterpret_cast<const std::byte*>(&_dto);
    }

    TDto _dto;
};

} // namespace Core
