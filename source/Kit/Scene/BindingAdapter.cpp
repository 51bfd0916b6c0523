#include "Kit/Scene/BindingAdapter.h"

#include "Core/Records/Json.h"
#include "Core/Records/Print.h"

namespace Kit {

using Core::Json;
using Core::TypeInfo;
using Core::Value;

namespace {

Value Read(const TypeInfo& type, const Json& json) {
    return Value::Made(type, [&](void* value) { FromJson(type, value, json, Core::JsonKeys::AnyCase); });
}

struct Row {
    std::string_view Name;
    BindingAdapter::Function (*Make)(const Json& from, const TypeInfo& out);
};

constexpr Row Rows[] = {
    {"BoolInversion",
     [](const Json&, const TypeInfo&) -> BindingAdapter::Function {
         return [](const Value& value) { return Value(!value.Get<bool>()); };
     }},
    // One of two values, whatever their type.
    {"BoolTo",
     [](const Json& from, const TypeInfo& out) -> BindingAdapter::Function {
         return [yes = Read(out, from.at("true")), no = Read(out, from.at("false"))](const Value& value) {
             return value.Get<bool>() ? yes : no;
         };
     }},
};

} // namespace

BindingAdapter::Function BindingAdapter::Find(const Json& from, const TypeInfo& in, const TypeInfo& out) {
    std::string name = from.is_object() && from.contains("by") ? from["by"].get<std::string>() : "";
    if (name.empty() && from.is_object() && from.contains("true")) name = "BoolTo";
    if (name.empty()) {
        if (out.Kind == Core::TypeKind::String && in.Kind != Core::TypeKind::String)
            return [&in](const Value& value) { return Value(Core::Print(in, value.Data())); };
        return nullptr;
    }
    for (const auto& row : Rows)
        if (row.Name == name) return row.Make(from, out);
    Core::Fail(Core::ErrorKind::KeyNotFound, "Adapter {0} was not found!", name);
}

} // namespace Kit
