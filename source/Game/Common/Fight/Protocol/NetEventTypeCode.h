#pragma once

#include "Core/Base/Enum.h"

namespace Game::Common::Fight::Protocol {

/// The kinds of events. A changed member travels as the event named after its type (Fc…), a signal as the one
/// named after its argument. No event of code 2 is ever sent.
ENUM(NetEventTypeCode, int, ContainerNetEventDto = 1, CollectionSimpleNetEventDto,
     ParameterlessSignalNetEventDto, FcSyncedKinematicsPvDto = 5, FcTimeSpanDto, FcBooleanDto, FcByteDto,
     FcSByteDto, FcInt32Dto, FcUInt32Dto, FcInt64Dto, FcUInt64Dto, FcSingleDto, FcDoubleDto, FcStringDto,
     FcVector2Dto, FcRectDto, FcEnemySettingsInfoDto, FcEnemyTrapDescriptorDto, FcEnemyBaitTrapDescriptorDto,
     FcPlayerGameStateDto, FcEnemyStateDto, FcMatchStateDto, FcProfileStateDto, FcCapabilitiesDto,
     FcInputAxisStateDto, FcActiveAttackAxisDto, FcWeaponServerStatesDto, FcUserBadgesFlagsDto,
     FcActivatorBaseDto, FcBattleProfileDto, FcPlayerTeamDto, FcPlayerScoresDto, FcPlayerDto,
     FcGameModeBaseDto, FcCollectorDto, FcGraveDto, FcEnemyDto, FcMurbleReceiverGravePipeDto,
     FcSenderToReceiverMurblePipeDto, FcRageModelDto, FcStatusEffectHolderDto, FcBaseScenarioStepDto,
     FcIVudovazReceiverDto, FcIVudovazSenderDto, FcICollectorDto, FcBaseServerWeaponDto, FcPlayerCommonDto,
     FcIPlayerDto, FcProfileDataDto, FcInputDTODto, FcActorDto, FcPlayerStateDto, FcStatusEffectHolderBaseDto,
     SignalWeaponUsedParametersDto, SignalApplyPerkParametersDto, SignalVudovazCollectedParametersDto,
     SignalActivityRewardParametersDto, SignalPlayerDeadParametersDto, SignalVector2Dto, SignalBooleanDto,
     SignalListGameEntityStatDto, SignalScenarioStepStateDto, SignalGameViewEventTutorialStepsDto,
     SignalSeveralSettingsContainerDto, SignalSeveralAnimationToHideDto, SignalTutorialIntroDto,
     SignalFingersTooltipsDto, SignalHintShowContainerDto, SignalInt32Dto,
     SignalTutorialBoolBoolParametersDto, SignalPerksCooldownChangedParametersDto, SignalPickupTypeDto,
     CollectionItemStatusEffectTypeIBaseStatusEffectDto, CollectionItemBasePerkBasePerkDto);

/// A step in the life of an entity.
ENUM(ContainerEventType, int, Activate, Create, Destroy, ActivatePoolable, DestroyPoolable);

ENUM(ItemEventType, int, Added, Removed);

} // namespace Game::Common::Fight::Protocol
