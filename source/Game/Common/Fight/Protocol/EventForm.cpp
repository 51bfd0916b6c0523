/*
 * Tells for the known event codes which family they belong to and what type their value has. The
 * forms are listed once in a table, from which a second one, indexed by code, is built at compile
 * time for FindEventForm; EventForms hands out the list itself. Both are constant and live as long
 * as the program, so a pointer to a form may be kept. The reading and writing of events takes the
 * number of items and the type of the value from here.
 */
#include "Game/Common/Fight/Protocol/EventForm.h"

#include "Core/Chron/TimeSpan.h"
#include "Game/Common/Base/Rect.h"
#include "Game/Common/Definitions/Models/StatusEffects/StatusEffectType.h"
#include "Game/Common/Entities/Badges/UserBadgesEntry.h"
#include "Game/Common/Fight/Actors/Capabilities.h"
#include "Game/Common/Fight/Actors/EnemyState.h"
#include "Game/Common/Fight/Actors/PlayerGameState.h"
#include "Game/Common/Fight/Input/InputAxisState.h"
#include "Game/Common/Fight/InteractiveObjects/Descriptors/EnemyTrapDescriptor.h"
#include "Game/Common/Fight/InteractiveObjects/PickupType.h"
#include "Game/Common/Fight/MatchState.h"
#include "Game/Common/Fight/ProfileState.h"
#include "Game/Common/Fight/Protocol/SignalArguments.h"
#include "Game/Common/Fight/SpawnSystem/Enemies/EnemyDescription/EnemySettingsInfo.h"
#include "Game/Common/Fight/StatsTracker/GameEntityStat.h"
#include "Game/Common/Fight/Tutorial/TutorialRecords.h"
#include "Game/Common/Fight/WeaponSystem/WeaponServerStates.h"
#include "Game/Common/Protocol/SyncOptimizations/SyncedKinematicsPv.h"

#include <array>

namespace Game::Common::Fight::Protocol {

namespace {

using Core::TypeOf;
using enum EventForm::Family;
using enum NetEventTypeCode;

// A reference to an entity has the same type on the wire whatever the entity's class is, so the
// entries that use this differ only in their code.
constexpr auto* Entity = &TypeOf<NodeId>;
// For records sent in a box. The event's value is made as this very type when it is read, so
// whoever takes it out meets a Box<T>, not a T.
template <class T> constexpr auto* Nullable = &TypeOf<Core::Box<T>>;

// A code needs an entry here to be written or read at all. The type is part of the wire format:
// both sides must have the same one for a code. Without a type an event carries no value, as with
// the container and the parameterless signal; a collection item must have one, because its key is
// written and read without a check for null. The order of entries doesn't matter for the lookup,
// but of two entries with the same code the later would win.
constexpr EventForm Forms[] = {
    {ContainerNetEventDto, Container},
    {ParameterlessSignalNetEventDto, Signal},

    {FcSyncedKinematicsPvDto, FieldChange, &TypeOf<Common::Protocol::SyncOptimizations::SyncedKinematicsPv>},
    {FcTimeSpanDto, FieldChange, &TypeOf<Core::TimeSpan>},
    {FcBooleanDto, FieldChange, &TypeOf<bool>},
    {FcByteDto, FieldChange, &TypeOf<uint8_t>},
    {FcSByteDto, FieldChange, &TypeOf<int8_t>},
    {FcInt32Dto, FieldChange, &TypeOf<int>},
    {FcUInt32Dto, FieldChange, &TypeOf<uint32_t>},
    {FcInt64Dto, FieldChange, &TypeOf<int64_t>},
    {FcUInt64Dto, FieldChange, &TypeOf<uint64_t>},
    {FcSingleDto, FieldChange, &TypeOf<float>},
    {FcDoubleDto, FieldChange, &TypeOf<double>},
    {FcStringDto, FieldChange, &TypeOf<Core::Text>},
    {FcVector2Dto, FieldChange, &TypeOf<Base::Vector2>},
    {FcRectDto, FieldChange, &TypeOf<Base::Rect>},
    {FcEnemySettingsInfoDto, FieldChange, &TypeOf<SpawnSystem::Enemies::EnemyDescription::EnemySettingsInfo>},
    {FcEnemyTrapDescriptorDto, FieldChange, Nullable<InteractiveObjects::Descriptors::EnemyTrapDescriptor>},
    {FcEnemyBaitTrapDescriptorDto, FieldChange,
     Nullable<InteractiveObjects::Descriptors::EnemyBaitTrapDescriptor>},
    {FcPlayerGameStateDto, FieldChange, &TypeOf<Actors::PlayerGameState>},
    {FcEnemyStateDto, FieldChange, &TypeOf<Actors::EnemyState>},
    {FcMatchStateDto, FieldChange, &TypeOf<MatchState>},
    {FcProfileStateDto, FieldChange, &TypeOf<ProfileState>},
    {FcCapabilitiesDto, FieldChange, &TypeOf<Actors::Capabilities>},
    {FcInputAxisStateDto, FieldChange, &TypeOf<Input::InputAxisState>},
    {FcActiveAttackAxisDto, FieldChange, &TypeOf<Input::ActiveAttackAxis>},
    {FcWeaponServerStatesDto, FieldChange, &TypeOf<WeaponSystem::WeaponServerStates>},
    {FcUserBadgesFlagsDto, FieldChange, &TypeOf<Entities::Badges::UserBadgesFlags>},

    {FcActivatorBaseDto, FieldChange, Entity},
    {FcBattleProfileDto, FieldChange, Entity},
    {FcPlayerTeamDto, FieldChange, Entity},
    {FcPlayerScoresDto, FieldChange, Entity},
    {FcPlayerDto, FieldChange, Entity},
    {FcGameModeBaseDto, FieldChange, Entity},
    {FcCollectorDto, FieldChange, Entity},
    {FcGraveDto, FieldChange, Entity},
    {FcEnemyDto, FieldChange, Entity},
    {FcMurbleReceiverGravePipeDto, FieldChange, Entity},
    {FcSenderToReceiverMurblePipeDto, FieldChange, Entity},
    {FcRageModelDto, FieldChange, Entity},
    {FcStatusEffectHolderDto, FieldChange, Entity},
    {FcBaseScenarioStepDto, FieldChange, Entity},
    {FcIVudovazReceiverDto, FieldChange, Entity},
    {FcIVudovazSenderDto, FieldChange, Entity},
    {FcICollectorDto, FieldChange, Entity},
    {FcBaseServerWeaponDto, FieldChange, Entity},
    {FcPlayerCommonDto, FieldChange, Entity},
    {FcIPlayerDto, FieldChange, Entity},
    {FcProfileDataDto, FieldChange, Entity},
    {FcInputDTODto, FieldChange, Entity},
    {FcActorDto, FieldChange, Entity},
    {FcPlayerStateDto, FieldChange, Entity},
    {FcStatusEffectHolderBaseDto, FieldChange, Entity},

    {SignalWeaponUsedParametersDto, Signal, Nullable<SignalParameters::WeaponUsedParameters>},
    {SignalApplyPerkParametersDto, Signal, Nullable<SignalParameters::ApplyPerkParameters>},
    {SignalVudovazCollectedParametersDto, Signal, Nullable<VudovazCollectedParametersDto>},
    {SignalActivityRewardParametersDto, Signal, Nullable<SignalParameters::ActivityRewardParameters>},
    {SignalPlayerDeadParametersDto, Signal, Nullable<PlayerDeadParametersDto>},
    {SignalVector2Dto, Signal, &TypeOf<Base::Vector2>},
    {SignalBooleanDto, Signal, &TypeOf<bool>},
    {SignalListGameEntityStatDto, Signal, &TypeOf<Core::List<StatsTracker::GameEntityStat>>},
    {SignalScenarioStepStateDto, Signal, &TypeOf<Tutorial::ScenarioStepState>},
    {SignalGameViewEventTutorialStepsDto, Signal, &TypeOf<Tutorial::GameViewEventTutorialSteps>},
    {SignalSeveralSettingsContainerDto, Signal, Nullable<Tutorial::SeveralSettingsContainer>},
    {SignalSeveralAnimationToHideDto, Signal, Nullable<Tutorial::SeveralAnimationToHide>},
    {SignalTutorialIntroDto, Signal, Nullable<Tutorial::TutorialIntro>},
    {SignalFingersTooltipsDto, Signal, &TypeOf<Tutorial::FingersTooltips>},
    {SignalHintShowContainerDto, Signal, Nullable<Tutorial::HintShowContainer>},
    {SignalInt32Dto, Signal, &TypeOf<int>},
    {SignalTutorialBoolBoolParametersDto, Signal, Nullable<SignalParameters::TutorialBoolBoolParameters>},
    {SignalPerksCooldownChangedParametersDto, Signal,
     Nullable<SignalParameters::PerksCooldownChangedParameters>},
    {SignalPickupTypeDto, Signal, &TypeOf<InteractiveObjects::PickupType>},

    {CollectionItemStatusEffectTypeIBaseStatusEffectDto, CollectionItem,
     &TypeOf<Definitions::Models::StatusEffects::StatusEffectType>},
    {CollectionItemBasePerkBasePerkDto, CollectionItem, &TypeOf<NodeId>},
};

// The slot number is the code's value. As this is evaluated at compile time, an entry whose code
// lies beyond the array stops the build instead of writing past the end.
constexpr auto ByCode = [] {
    // The size rests on this code being the highest in the table; one is added because slot 0
    // exists too, so a highest code of 70 would need 71 slots. The braces make every slot null,
    // and codes without an entry stay so.
    std::array<const EventForm*, static_cast<size_t>(CollectionItemBasePerkBasePerkDto) + 1> byCode{};
    // Taken by reference, since the address that is kept must be that of the table's entry and not
    // of a copy that ends with the loop.
    for (const auto& form : Forms) byCode[static_cast<size_t>(form.Code)] = &form;
    return byCode;
}();

} // namespace

const EventForm* FindEventForm(NetEventTypeCode code) {
    // The code may come straight from the wire and have any number. Converted to unsigned, a
    // negative one would become very large, so one comparison covers both ends.
    const auto index = static_cast<size_t>(code);
    return index < ByCode.size() ? ByCode[index] : nullptr;
}

// In the order of the table, not of the codes. Forms without a value are among them, so check
// `Value` before following it.
std::span<const EventForm> EventForms() {
    return Forms;
}

} // namespace Game::Common::Fight::Protocol
