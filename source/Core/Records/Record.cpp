/*
 * Builds the run-time tables of records, and compares and hashes records field by field through
 * them. Static RegisteredRecord objects collect one function per record in a registry, and a table
 * is made when its function is first called. A table starts with a copy of the base's fields, an
 * order that OwnFields() relies on.
 */
#include "Core/Records/Record.h"

#include "Core/Records/Family.h"
#include "Core/Records/Untyped.h"

#include <algorithm>

namespace Core {

using Untyped::At;

namespace {

// A local static exists from its first use, so registrations from other source files work in
// whatever order their statics are initialized.
std::vector<const RecordInfo& (*)()>& Registry() {
    static std::vector<const RecordInfo& (*)()> records;
    return records;
}

std::string FullName(const RecordInfo::Shape& shape) {
    if (!shape.FullName.empty()) return std::string(shape.FullName);
    std::string name = Detail::DottedName(shape.Spelled);
    if (!shape.Family || !shape.Family->NestsVariants()) return name;
    // In a family named A.Shapes, the variant A.Circle becomes A.Shapes.Circle.
    return shape.Family->Name() + name.substr(name.rfind('.'));
}

} // namespace

Detail::RegisteredRecord::RegisteredRecord(const RecordInfo& (*record)()) {
    Registry().push_back(record);
}

std::span<const RecordInfo& (*const)()> AllRecords() {
    return Registry();
}

RecordInfo::RecordInfo(const Shape& shape, std::initializer_list<FieldInfo> ownFields)
    : _shape(shape)
    , _name(FullName(shape)) {
    if (shape.Base) _fields = shape.Base->_fields;
    _fields.insert(_fields.end(), ownFields);
}

std::string_view RecordInfo::ShortName() const {
    return std::string_view(_name).substr(_name.rfind('.') + 1);
}

std::span<const FieldInfo> RecordInfo::OwnFields() const {
    // With 3 base fields and 5 in all, this gives the last 2.
    return Fields().subspan(_shape.Base ? _shape.Base->_fields.size() : 0);
}

const FieldInfo* RecordInfo::Find(std::string_view name) const {
    const auto found = std::ranges::find(_fields, name, &FieldInfo::Name);
    return found != _fields.end() ? &*found : nullptr;
}

bool RecordsEqual(const RecordInfo& info, const void* a, const void* b) {
    return std::ranges::all_of(
        info.Fields(), [&](const FieldInfo& field) { return field.Type->Equal(At(a, field), At(b, field)); });
}

size_t HashRecord(const RecordInfo& info, const void* record) {
    size_t hash = 17;
    // Field hashes of 1 and 2 give 17 * 31 + 1 = 528, then 528 * 31 + 2 = 16370, so order counts.
    for (const auto& field : info.Fields()) hash = hash * 31 + field.Type->Hash(At(record, field));
    return hash;
}

} // namespace Core
