#pragma once

#include "Core/Records/List.h"
#include "Core/Records/Record.h"
#include "Core/Records/Text.h"
#include "Kit/Scene/Component.h"

namespace Core::Client::Engine::LevelEditorComponents {

struct DataItem {
    RECORD(DataItem);
    Text Name;
    Text Value;
};

/// Values by which a level tells more of an object than its components do.
class DataListComponent : public Kit::Component {
    CLASS(DataListComponent, Kit::Component)
    FIELD(Data, List<DataItem>) = New;

public:
    void AddValue(std::string itemName, std::string value);
    void AddValue(std::string itemName, int value) { AddValue(std::move(itemName), std::to_string(value)); }
    void AddValue(std::string itemName, const std::vector<int>& values);

    /// The first of that name. The default also stands for what can't be read as a number.
    std::string GetValue(std::string_view itemName, std::string defaultValue) const;
    int GetValue(std::string_view itemName, int defaultValue) const;
    /// Numbers between commas or semicolons. One that can't be read makes it an empty list.
    std::vector<int> GetValue(std::string_view itemName, std::vector<int> defaultValue) const;

private:
    const DataItem* Find(std::string_view itemName) const;
};

ENUM(SituationalObjectType, int, None, Activatable, PulledCollector, PulledCollectorGoalZone);

class SituationalObjectEditor : public DataListComponent {
    CLASS(SituationalObjectEditor, DataListComponent)
    FIELD(Type, SituationalObjectType) = SituationalObjectType::None;
};

} // namespace Core::Client::Engine::LevelEditorComponents
