#pragma once

#include "Core/Client/ILocalizer.h"
#include "Core/Ioc/Dep.h"
#include "Kit/Ui/Label.h"

namespace Code::Widgets {

/// Makes texts of the keys that content writes below its object: "{ TAKE_BUTTON }". What is bound is left
/// alone: a player may be called like that.
class StaticLocalizer : public Kit::Component {
    CLASS(StaticLocalizer, Kit::Component)
public:
    void Inject(Core::Dep<Core::Client::ILocalizer> localizer) { _localizer = localizer; }

protected:
    void OnWake() override;
    /// The language may have changed since.
    void OnEnable() override;

private:
    Core::Ref<Core::Client::ILocalizer> _localizer;
    std::vector<std::pair<Kit::Handle<Kit::Label>, std::string>> _keys;
};

} // namespace Code::Widgets
