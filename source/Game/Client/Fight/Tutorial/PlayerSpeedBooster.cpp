/*
 * Gives profiles the tutorial's movement speed. A rule watches each profile's attribute set and
 * adds an overriding modifier to it, so a set that replaces an earlier one is handled as well.
 */
#include "Game/Client/Fight/Tutorial/PlayerSpeedBooster.h"

#include "Game/Common/Definitions/BaseDataFacade.h"
#include "Game/Common/Definitions/Models/Tutorial/TutorialDef.h"
#include "Game/Common/Fight/ActiveNode/ListenerContext.h"
#include "Game/Common/Fight/BattleProfileCommon.h"

namespace Game::Client::Fight::Tutorial {

MEMBERS(PlayerSpeedBooster);

void PlayerSpeedBooster::Rules(ListenerContext& context) {
    context.For<BattleProfileCommon>()
        .On([](const BattleProfileCommon& profile) { return profile.AttributeSet(); })
        .BindToValueFrom([](BattleProfileCommon& profile, const Core::Ref<Attributes::AttributeSet>& set) {
            // A profile may have no set yet, and embedded bots keep their own speed.
            if (!set || profile.IsEmbeddedBot) return;
            const auto& tutorial = *Common::Definitions::BaseDataFacade::Instance().TutorialDef();
            // A single modifier whose only level value is the speed from the tutorial's
            // definition.
            const Attributes::AttributeModifier modifiers[] = {
                {0, Attributes::AttributeModifierDef{
                        .ModifierType = Attributes::AttributeModifierType::TutorialTotalOverride,
                        .AttributeType = Attributes::AttributeType::PlayerMovementSpeed,
                        .LevelValues = {tutorial.PlayerMovementSpeed}}}};
            set->AddModifiers(modifiers);
        });
}

} // namespace Game::Client::Fight::Tutorial
