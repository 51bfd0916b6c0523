/*
 * Declares the avatar screen and the avatars on it, which refer to each other. The screen creates
 * avatar models and gives them a pointer to itself; they report a selection to it and ask it which
 * id is selected. Whether an avatar is worn, owned or new is computed from the profile and the
 * seen marks, so no copy of it is kept here.
 */
#pragma once

#include "Core/Client/UI/ModelBase.h"
#include "Game/Client/Contexts/Player/EditProfileContext.h"
#include "Game/Client/SeenEntities/SeenEntitiesManager.h"
#include "Game/Client/UI/Models/ShopPurchasing/PurchaseButtonSubModel.h"
#include "Game/Client/UserProfile/UserProfileController.h"
#include "Game/Common/Definitions/Models/Inventory/AvatarDef.h"

/// The picture by which others know the player.
namespace Game::Client::UI::Models::Profile {

using Common::Definitions::Models::Inventory::AvatarClass;
using Common::Definitions::Models::Inventory::AvatarDef;
using Common::Definitions::Models::Inventory::AvatarTag;
using Core::Client::UI::ModelBase;

class ChangeAvatarModel;

// Serves both as an entry in the tab's list and as the selected avatar.
class AvatarModel : public ModelBase {
    CLASS(AvatarModel, ModelBase)
    PROPERTY(Id, int) = 0;
    PROPERTY(Rareness, Common::Definitions::Enums::RarenessCode){};
    PROPERTY(WayOfReceiving, Common::Definitions::Enums::WayOfReceiving){};
    PROPERTY(AvatarClass, Profile::AvatarClass) = Profile::AvatarClass::None;
    // Whether he may wear it now; Save sends nothing otherwise.
    COMPUTED(IsAvailable, bool);
    COMPUTED(IsTemporary, bool); // it goes with the pass
    // Id 0 stands for no avatar, so a model without data isn't equipped even if the profile holds
    // 0.
    COMPUTED(IsEquipped, bool) { return Id() != 0 && Id() == _profile->AvatarId(); }
    COMPUTED(IsNew, bool);
    COMPUTED(IsSelected, bool);
    /// Of one that is sold by itself.
    PROPERTY(PurchaseButton, Core::Ref<ShopPurchasing::PurchaseButtonSubModel>);

public:
    void InitializeFromData(ChangeAvatarModel& screen, const AvatarDef& def);
    void Select();

private:
    // Null until InitializeFromData. Select needs it, while IsSelected answers false without it.
    Core::Ptr<ChangeAvatarModel> _screen;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
};

/// The player looks at avatars; the one that he looked at last is his when the screen closes.
class ChangeAvatarModel : public ModelBase {
    CLASS(ChangeAvatarModel, ModelBase)
    PROPERTY(SelectedId, int) = 0;
    // Not one of Avatars, so it outlives a change of tab.
    PROPERTY(SelectedAvatar, Core::Ref<AvatarModel>);
    PROPERTY(CurrentTab, AvatarTag) = AvatarTag::Free;
    // Flags of several tabs may be set together.
    COMPUTED(TabsWithNewMarker, AvatarTag);

public:
    Core::Client::UI::ModelCollection<AvatarModel> Avatars{*this}; // of the tab

    // Rebuilds the list and leaves the selection alone.
    void SelectTab(AvatarTag tag);
    void Select(int id);

protected:
    void OnInitialize() override;
    void OnDispose() override;

private:
    // Selects without marking as seen; the id must have a definition.
    void Show(int id);
    // Called once, from OnDispose.
    void Save();

    Core::Dep<Contexts::IEditProfileContext> _editProfile = Core::Service;
    Core::Dep<UserProfile::UserProfileController> _profile = Core::Service;
    Core::Dep<SeenEntities::SeenEntitiesManager> _seen = Core::Service;
};

} // namespace Game::Client::UI::Models::Profile
