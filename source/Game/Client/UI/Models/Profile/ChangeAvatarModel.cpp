/*
 * Lets the player browse avatars by tab, look at one and wear it. A tap on an avatar goes through
 * its model to the screen, which marks it as seen and builds a separate model for the selected
 * one. Nothing is sent while he browses: the choice is saved once, on disposal. Ownership comes
 * from the profile, and the seen marks are shared with the rest of the game through the manager.
 */
#include "Game/Client/UI/Models/Profile/ChangeAvatarModel.h"

#include "Core/Logging/LogManager.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"

namespace Game::Client::UI::Models::Profile {

MEMBERS(AvatarModel);
MEMBERS(ChangeAvatarModel);

using Core::HasAny;
using SeenEntities::SeenCategory;

static bool Has(const Core::List<int>& ids, int id) {
    return std::ranges::find(ids, id) != ids.end();
}

// New means owned, not yet seen and of the Direct class; avatars that come free or with a pass
// alone don't count.
static bool IsNewAvatar(int id, Profile::AvatarClass kind, const UserProfile::UserProfileController& profile,
                        const SeenEntities::SeenEntitiesManager& seen) {
    return HasAny(kind, Profile::AvatarClass::Direct) && Has(profile.AvatarIds(), id) &&
           !seen.WasSeen(SeenCategory::AvatarItem, id);
}

// ---- An avatar

void AvatarModel::InitializeFromData(ChangeAvatarModel& screen, const AvatarDef& def) {
    _screen = &screen;
    Initialize();
    SetId(def.Id);
    SetRareness(def.Rareness);
    SetWayOfReceiving(def.WayOfReceiving);
    SetAvatarClass(def.Class);
    // Without a positive good id the avatar isn't sold by itself and gets no button.
    if (def.DirectBuyGoodId <= 0) return;
    const auto button = CreateSubModel<ShopPurchasing::PurchaseButtonSubModel>();
    button->SetButtonType(ShopPurchasing::PurchaseButtonType::Green);
    button->InitializeFromData(def.DirectBuyGoodId);
    // A completed purchase selects the avatar, just as a tap does.
    button->OnPurchased.Add([this](bool isPurchased) {
        if (isPurchased) Select();
    });
    SetPurchaseButton(button);
}

// One reason is enough: the avatar is free, it is owned, or its pass is held. For MurblePass the
// purchase of any season will do.
bool AvatarModel::IsAvailable() const {
    using enum Profile::AvatarClass;
    return HasAny(AvatarClass(), Free) || Has(_profile->AvatarIds(), Id()) ||
           (HasAny(AvatarClass(), MurblePass) && !_profile->BattlePassBoughtSeasonsIds().empty()) ||
           (HasAny(AvatarClass(), VipPass) &&
            _profile->Licences().HasLicence(UserProfile::LicenceFlags::RoleVipPass));
}

bool AvatarModel::IsTemporary() const {
    using enum Profile::AvatarClass;
    return HasAny(AvatarClass(), MurblePass) || HasAny(AvatarClass(), VipPass);
}

void AvatarModel::Select() {
    _screen->Select(Id());
}

bool AvatarModel::IsSelected() const {
    // There is no screen before InitializeFromData has run.
    return _screen && _screen->SelectedId() == Id();
}

bool AvatarModel::IsNew() const {
    return IsNewAvatar(Id(), AvatarClass(), *_profile, *_seen);
}

// ---- All of them

void ChangeAvatarModel::OnInitialize() {
    SelectTab(AvatarTag::Free);
    const int worn = _profile->AvatarId();
    // Show and not Select, so opening the screen doesn't mark the worn avatar as seen. If it has
    // no definition, nothing is selected.
    if (_editProfile->AvatarDefs().Get(worn)) Show(worn);
}

void ChangeAvatarModel::OnDispose() {
    // Has to come first, since it reads the selected avatar that is disposed below.
    Save();
    Avatars.Clear();
    if (SelectedAvatar()) SelectedAvatar()->SafeDispose();
    SetSelectedAvatar(nullptr);
}

void ChangeAvatarModel::SelectTab(AvatarTag tag) {
    SetCurrentTab(tag);
    Avatars.Clear();
    std::vector<Core::Ptr<const AvatarDef>> listed;
    // A hidden avatar is listed if the player owns it. One with several tags appears under several
    // tabs.
    for (const auto& [id, def] : _editProfile->AvatarDefs())
        if (Core::HasFlags(def->Tags, tag) && (!def->IsHiddenInArsenal || Has(_profile->AvatarIds(), id)))
            listed.push_back(def.Get());
    Avatars.AddRange(
        listed, [this](AvatarModel& avatar, const auto& def) { avatar.InitializeFromData(*this, *def); });
}

void ChangeAvatarModel::Select(int id) {
    _seen->MarkAsSeen(SeenCategory::AvatarItem, id);
    Show(id);
}

void ChangeAvatarModel::Show(int id) {
    SetSelectedId(id);
    const auto before = SelectedAvatar();
    // The selected avatar gets a model of its own, because those in Avatars go when the tab
    // changes.
    const auto shown = Create<AvatarModel>();
    shown->InitializeFromData(*this, *_editProfile->AvatarDefs().Get(id));
    SetSelectedAvatar(shown);
    // The former model is disposed after the property has moved on, so the property doesn't point
    // to a disposed one.
    if (before) before->SafeDispose();
}

AvatarTag ChangeAvatarModel::TabsWithNewMarker() const {
    int tabs = 0;
    // Joins the tags of all new avatars that aren't hidden: tags of 1 and 4 give 5, which marks
    // both tabs.
    for (const auto& [id, def] : _editProfile->AvatarDefs())
        if (!def->IsHiddenInArsenal && IsNewAvatar(id, def->Class, *_profile, *_seen))
            tabs |= static_cast<int>(def->Tags);
    return static_cast<AvatarTag>(tabs);
}

/// The answer comes when the screen has gone.
void ChangeAvatarModel::Save() {
    const auto& avatar = SelectedAvatar();
    // An avatar that can't be worn yet, or is worn already, leaves the profile as it is.
    if (!avatar || !avatar->IsAvailable() || avatar->IsEquipped()) return;
    // The handlers hold a copy of the id and not the model, which is disposed right after this
    // call.
    _editProfile->SetAvatar(avatar->Id())
        .Subscribe(
            [id = avatar->Id()](bool isSet) {
                if (isSet) Publish(Analytics::GameViewEventProfileAvatarSelect{.AvatarId = id});
            },
            [](std::exception_ptr error) {
                Core::LogManager::GetLogger("ChangeAvatarModel")->Error("Error while changing avatar", error);
            });
}

} // namespace Game::Client::UI::Models::Profile
