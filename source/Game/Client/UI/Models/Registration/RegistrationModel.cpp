/*
 * Lets the player change his name and choose a style for it. A name is fixed and checked locally
 * first, and only a valid one that differs is sent; its result ends up in ResultCode. Styles work
 * the other way round: Select only moves the mark among the items, and the choice is sent once,
 * when the model is disposed.
 */
#include "Game/Client/UI/Models/Registration/RegistrationModel.h"

#include "Core/Base/Ascii.h"
#include "Core/Logging/LogManager.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Common/Helpers/UserProfileName.h"

namespace Game::Client::UI::Models::Registration {

MEMBERS(NameStyleItemModel);
MEMBERS(RegistrationModel);

using Core::HasFlags;

static bool Has(const Core::List<int>& ids, int id) {
    return std::ranges::find(ids, id) != ids.end();
}

// ---- A style

void NameStyleItemModel::InitializeWithData(const NameStyleDef& def) {
    _class = def.Class;
    Initialize();
    SetStyleId(def.Id);
    SetWayOfReceiving(def.WayOfReceiving);
    SetIsSelected(def.Id == _profile->NameStyleId());
}

// One of the four reasons is enough: a free style, a battle pass bought in any season, the VIP
// licence for a VIP style, or owning the style itself.
bool NameStyleItemModel::IsAvailable() const {
    return HasFlags(_class, NameStyleClass::Free) ||
           (HasFlags(_class, NameStyleClass::MurblePass) &&
            !_profile->BattlePassBoughtSeasonsIds().empty()) ||
           (IsVipStyle() && _profile->Licences().HasLicence(UserProfile::LicenceFlags::RoleVipPass)) ||
           Has(_profile->NameStyleIds(), StyleId());
}

// ---- The name

void RegistrationModel::OnInitialize() {
    SetUserName(_profile->Name());
    SetResultCode(ChangeProfileNameResultCode::Success);
    for (const auto& [id, style] : _editProfile->NameStyleDefs()) {
        if (!IsListed(*style)) continue;
        NameStyles.AddNew([&](NameStyleItemModel& item) {
            item.InitializeWithData(*style);
            item.Select = Guard([this, &item] {
                // Compares addresses, so the pressed item alone stays selected, and pressing it
                // again changes nothing.
                for (const auto& other : NameStyles.Items()) other->SetIsSelected(other.Get() == &item);
            });
        });
    }
}

// A hidden style shows only to its owner. A VIP style is kept from test group "b", even if it is
// owned.
bool RegistrationModel::IsListed(const NameStyleDef& style) const {
    if (style.IsHiddenInArsenal && !Has(_profile->NameStyleIds(), style.Id)) return false;
    return !HasFlags(style.Class, NameStyleClass::VipPass) || _profile->GetTestGroup("vip_available") != "b";
}

void RegistrationModel::ChangeName() {
    const auto name = Common::Helpers::UserProfileName::TryFixAndValidate(UserName());
    // A change of case alone isn't sent: "Anna" typed as "ANNA" ends here with the status Success
    // and no request.
    const bool isSame = Core::SameIgnoringCase(name.NameFixed, _profile->Name());
    if (name.Status != ChangeProfileNameResultCode::Success || isSame) {
        SetUserName(name.NameFixed);
        SetResultCode(name.Status);
        return;
    }
    // The subscription belongs to the model, whose members both callbacks use.
    _editProfile->SetName(name.NameFixed)
        .Subscribe(
            [this](ChangeProfileNameResultCode result) {
                SetResultCode(result);
                if (result == ChangeProfileNameResultCode::Success)
                    Publish<Analytics::GameEventProfileNameIsChanged>();
            },
            [this](std::exception_ptr error) {
                Log().Error("Unable to change the name", error);
                SetResultCode(ChangeProfileNameResultCode::UnknownError);
            })
        .AddTo(CompositeDisposable());
}

bool RegistrationModel::IsNotEnoughCurrency() const {
    const auto& resources = _profile->Resources();
    const auto gold = resources.find(UserProfile::ResourceType::ZidaDurudud);
    // Exactly the price is enough.
    return gold != resources.end() && gold->second < NameChangePrice();
}

void RegistrationModel::SaveSelectedNameStyle() {
    const auto& styles = NameStyles.Items();
    const auto selected = std::ranges::find_if(styles, &NameStyleItemModel::IsSelected);
    // A style can be selected just to look at it, so one that the player may not use is dropped
    // here.
    if (selected == styles.end() || !(*selected)->IsAvailable()) return;
    const int id = (*selected)->StyleId();
    if (id == _profile->NameStyleId()) return;
    // Captures the id and not the model, because the answer can come after the model is gone. For
    // the same reason the logger is fetched by name, and the subscription below isn't added to
    // CompositeDisposable.
    const auto fail = [id](const std::string& reason) {
        Core::LogManager::GetLogger("RegistrationModel")
            ->Error("Unable to change name style to {0}! {1}", id, reason);
    };
    _editProfile->SetNameStyle(id).Subscribe(
        [id, fail](bool isSet) {
            if (isSet)
                Publish(Analytics::GameViewEventProfileNameStyleSelect{.ItemId = id});
            else
                fail("");
        },
        [fail](std::exception_ptr error) { fail(Core::Describe(error)); });
}

} // namespace Game::Client::UI::Models::Registration
