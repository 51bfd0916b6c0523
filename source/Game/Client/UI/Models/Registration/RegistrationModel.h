/*
 * Holds the state of the name screen: the typed name with the result of the last change, the price
 * and free limit of a change, and a list of styles. RegistrationModel creates the style items and
 * gives each its Select, while the items work out by themselves whether the player may use them.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Player/EditProfileContext.h"
#include "Game/Client/Contexts/Rewards/IBonusGiftContext.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Definitions/Models/Inventory/NameStyleDef.h"

/// The player's name, and how it is drawn.
namespace Game::Client::UI::Models::Registration {

using Common::Definitions::Models::Inventory::NameStyleClass;
using Common::Definitions::Models::Inventory::NameStyleDef;
using Contexts::ChangeProfileNameResultCode;
using Core::Client::UI::ModelBase;

class NameStyleItemModel : public ModelBase {
    CLASS(NameStyleItemModel, ModelBase)
    PROPERTY(StyleId, int) = 0;
    // The name from the profile and not the one being typed.
    COMPUTED(UserName, std::string) { return _profile->Name(); } // to draw it so
    PROPERTY(WayOfReceiving, Common::Definitions::Enums::WayOfReceiving){};
    COMPUTED(IsVipStyle, bool) { return Core::HasFlags(_class, NameStyleClass::VipPass); }
    PROPERTY(IsSelected, bool) = false;
    COMPUTED(IsAvailable, bool);

public:
    // Empty until RegistrationModel fills it, and calling an empty function throws
    // std::bad_function_call.
    std::function<void()> Select;

    void InitializeWithData(const NameStyleDef& def);

private:
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    // Decides both IsVipStyle and IsAvailable; InitializeWithData sets it from the definition.
    NameStyleClass _class = NameStyleClass::None;
};

class RegistrationModel : public ModelBase {
    CLASS(RegistrationModel, ModelBase)
    PROPERTY(UserName, std::string); // as it is typed
    PROPERTY(ResultCode, ChangeProfileNameResultCode) = ChangeProfileNameResultCode::Success;
    // Stays 0 while the profile has no record of ad rewards.
    COMPUTED(UsedFreeNameChange, int) {
        return _profile->AdRewards() ? _profile->AdRewards()->FreeNameChangesCount : 0;
    }
    // Without a config there are no free changes, and the price below is 0 as well.
    COMPUTED(MaxFreeNameChange, int) { return Terms() ? Terms()->FreeLimit : 0; }
    COMPUTED(NameChangePrice, int) { return Terms() ? Terms()->HardCurrencyPrice : 0; } // in gold murbles

public:
    Core::Client::UI::ModelCollection<NameStyleItemModel> NameStyles{*this};

    void ChangeName();
    void SetRandomUserName() { SetUserName(_editProfile->GetRandomUserName()); }
    void ClearUserName() { SetUserName(""); }
    bool IsNotEnoughCurrency() const;

protected:
    void OnInitialize() override;
    void OnDispose() override {
        // Must come before Clear, because the selected style is looked up among the items.
        SaveSelectedNameStyle();
        NameStyles.Clear();
    }

private:
    // Can be null, so the limit and the price check it before reading.
    Core::Ptr<const Common::Definitions::Models::Ads::AdChangeNameConfig> Terms() const {
        return _bonusGifts->Ads().ChangeName.Get();
    }
    bool IsListed(const NameStyleDef& style) const;
    /// The answer comes when the screen has gone.
    void SaveSelectedNameStyle();

    Core::Dep<Contexts::IEditProfileContext> _editProfile = Core::Service;
    Core::Dep<Contexts::IBonusGiftContext> _bonusGifts = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
};

} // namespace Game::Client::UI::Models::Registration
