/*
 * Holds the lessons of the menus as a table: for each one what has to come before it, and its
 * steps with their screen, target, hint, finger and masks. Nothing is shown or waited for here:
 * AllLessons builds the table, LessonPlan keeps it, and MetaTutorialManager walks through it. The
 * small functions at the top answer whether a step may be shown now and, with the same number,
 * which of several like targets it means. The helpers after them build steps that lessons share,
 * so a change in one of them reaches every lesson that uses it.
 */
#include "Game/Client/Engine/MetaTutorial/Lessons.h"

#include "Core/Base/Flags.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalCharacterInfoViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalPerkInfoPopupViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalUpgradeRewardViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Arsenal/ArsenalViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/BattlePass/BattlePassViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/Shop/ShopViewModel.h"
#include "Game/Client/Engine/UI/ViewModels/TitleScreen/TitleScreenViewModel.h"

namespace Game::Client::Engine::MetaTutorial {

namespace {

using HintTo = MetaTutorialHintDirectionType;
using HintAt = MetaTutorialHintAnchor;
using FingerTo = MetaTutorialFingerDirectionType;
using Shape = MetaTutorialMaskType;
using enum UIPathNodeId;
using namespace Core::Flags;

// Wraps the class of a view model in a plain function, because Step::Screen is a function pointer.
// The names below hold such pointers, so the class is looked up when the manager calls
// step.Screen(), not while the table is built.
template <class T> const Core::ClassInfo& On() {
    return Core::ClassOf<T>();
}
constexpr auto Hub = On<UI::ViewModels::TitleScreen::TitleScreenViewModel>;
constexpr auto Heroes = On<UI::ViewModels::Arsenal::ArsenalViewModel>;
constexpr auto Hero = On<UI::ViewModels::Arsenal::ArsenalCharacterInfoViewModel>;
constexpr auto LevelUp = On<UI::ViewModels::Arsenal::ArsenalUpgradeRewardViewModel>;
constexpr auto Choices = On<UI::ViewModels::Arsenal::ArsenalPerkInfoPopupViewModel>;
constexpr auto Pass = On<UI::ViewModels::BattlePass::BattlePassViewModel>;
constexpr auto Rewards = On<UI::ViewModels::Rewards::RewardSeriesViewModel>;
constexpr auto Shop = On<UI::ViewModels::Shop::ShopViewModel>;

// ---- When it is time, and for which thing

std::optional<int> Upgrade(const Progress& progress) {
    // An empty answer keeps the step from being shown. A number goes on into the search for the
    // target: if character 7 can be upgraded, the manager looks for ArsenalScreen_CharacterButton
    // with 7. It is asked anew at each look, so the answer may change until the step is shown.
    return progress.CharacterToUpgrade();
}
std::optional<int> NewCharacter(const Progress& progress) {
    return progress.NewCharacter();
}
std::optional<int> Chest(const Progress& progress) {
    // Used by two steps: on the hub it mainly decides whether the lesson may begin, on the pass
    // its number picks the tier whose reward is pointed at.
    return progress.TierWithChest();
}
std::optional<int> FreeReward(const Progress& progress) {
    // There is nothing to tell apart here, so 0 just means yes. It is also the number the manager
    // takes for a step without a When.
    return progress.HasFreeReward() ? std::optional(0) : std::nullopt;
}
/// Of the thing that can be tried.
template <auto What> std::optional<int> ToTry(const Progress& progress) {
    // The member is a template argument, so each instance is an ordinary function without captures
    // and fits Progress::Test. One item can thus lead through three screens: with CharacterId 3,
    // Slot 1 and Id 40 the steps look for card 3, ability button 1 and choice 40.
    const auto item = progress.ItemToTry();
    return item ? std::optional(static_cast<int>((*item).*What)) : std::nullopt;
}
std::optional<int> ToTryFirst(const Progress& progress) {
    // Only the step that begins the lesson holds back while WaitsOffer is true. The later steps
    // use ToTry alone, so an offer that turns up halfway doesn't stop a lesson already begun.
    return progress.WaitsOffer() ? std::nullopt : ToTry<&Progress::NewItem::CharacterId>(progress);
}

// ---- What several steps show

constexpr Vector2 Around = {24, 24}, FromAbove = {-86, 62.5f}, // where there is no room for a hand below
    BesideRewards = {-60, 0},                                  // which stand in the middle
    BesideHero = {195, 0}, Near = {-130, 0}, BelowCard = {335, -275};
// A mask that names no node lies around the step's target, so one list serves many steps; the
// circles name the character's skeleton instead. These vectors are filled at program start and
// copied into the steps, so AllLessons must not be called while static objects of another file are
// being initialised: they might still be empty.
const std::vector<Mask> Tile = {{Shape::Rectangle, {}, Around}}, Button = {{Shape::Button, {}, Around}},
                        Card = {{Shape::ArsenalBoard, {}, Around}},
                        ButtonAndHero =
                            {{Shape::Button, {}, Around},
                             {Shape::Circle, {}, {40, 40}, ArsenalCharacterInfoScreen_CharacterSkeleton}},
                        BattleAndHero = {{Shape::Rectangle, {}, Around},
                                         {Shape::Circle, {}, {40, 40}, TitleScreen_CharacterSkeleton}};

// Has no When, so it waits only for the hub, a button that can be pressed and the hub's leave. It
// stands after FinalStep in the lessons that use it, so a player who goes elsewhere has still
// learnt them.
Step TryInBattle(const char* text) {
    return {.Screen = Hub,
            .Target = TitleScreen_BattleButton,
            .Hint = {HintTo::Left, HintAt::Left, text},
            .Finger = {FingerTo::Right, FromAbove},
            .Masks = BattleAndHero,
            .AsksHub = true,
            .LeavesInput = true};
}
// The manager tests the When of a lesson's first step to find out what is due. As this step comes
// first in its lessons, the test given here decides whether the lesson begins at all.
Step GoToHeroes(Progress::Test when, const char* text) {
    return {.Screen = Hub,
            .Target = TitleScreen_ArsenalButton,
            .When = when,
            .Hint = {HintTo::Right, HintAt::Right, text, {-170, -10}},
            .Finger = {FingerTo::Left},
            .Masks = Tile,
            .AsksHub = true};
}
// An empty text also sets the hint's direction to None, while finger and masks stay. With
// leavesInput the manager gives the touches back after the click and waits for the next step
// without limit; without it they stay off, and the next step has to come before the manager's
// patience ends.
Step Choose(const char* text, bool leavesInput) {
    return {.Screen = Hero,
            .Target = ArsenalCharacterInfoScreen_SelectButton,
            .Hint = {*text ? HintTo::Left : HintTo::None, HintAt::Left, text, {0, -20}}, // below his feet
            .Finger = {FingerTo::Right, FromAbove},
            .Masks = ButtonAndHero,
            .LeavesInput = leavesInput};
}
// Has no masks, and so the manager shows no shade. The upgrade lesson lists it twice in a row, and
// each entry waits for a click of its own.
const Step GoOn = {
    .Screen = LevelUp,
    .Target = ArsenalUpgradeCharacterScreen_UpgradeButton,
    .Finger = {FingerTo::Right, {50, -216}}}; // below "Tap to go on": the whole screen is a button
Step NextReward(const char* text) {
    return {.Screen = Rewards,
            .Target = RewardsScreen_NextReward,
            .Hint = {HintTo::Right, HintAt::Right, text, BesideRewards},
            .Finger = {FingerTo::Left},
            .LeavesInput = true}; // he taps himself through whatever there is
}

} // namespace

// The order of the entries matters only between equal priorities, as the manager sorts by
// Priority, lowest first. After outweighs it, since the lesson named there must be saved in the
// profile first. So they become due as UpgradeCharacter, GetAndOpenChest,
// FirstAbilityOptionSelect, ChangeCharacter, GetFreeReward, though their priorities are 2, 1, 6,
// 4, 5.
std::vector<Lesson> AllLessons() {
    // FinalStep counts from 0: in UpgradeCharacter 3 is the first GoOn, whose click saves the
    // lesson, and three more steps follow. A step put in before it means raising the number. Step
    // 2 of GetFreeReward has no target and is done once the rewards are on screen. Each lesson
    // needs at least one step, because the manager reads Steps[0].
    return {
        {.Id = MetaTutorialSteps::GetAndOpenChest,
         .Priority = 1,
         .FinalStep = 2,
         .After = MetaTutorialSteps::UpgradeCharacter,
         .Features = FeatureCodes::MurblePass,
         .IsKnown = [](const Progress& progress) { return progress.HasTakenChest(); },
         .Steps = {{.Screen = Hub,
                    .Target = TitleScreen_BattlePassButton,
                    .When = Chest,
                    .Hint = {HintTo::Right, HintAt::Left, "META_TUTORIAL_FIRST_CHEST_AVAILABLE", BesideHero},
                    .Finger = {FingerTo::Right},
                    .Masks = Tile,
                    .AsksHub = true},
                   {.Screen = Pass,
                    .Target = BattlePassScreen_TierFreeReward,
                    .When = Chest,
                    .Hint = {HintTo::Right, HintAt::Right, "META_TUTORIAL_CLICK_ON_FIRST_CHEST", Near},
                    .Finger = {FingerTo::Left},
                    .Masks = Tile},
                   NextReward("META_TUTORIAL_OPEN_IT_FASTER"),
                   NextReward("META_TUTORIAL_GET_NEW_WEAPON"),
                   {.Screen = Rewards,
                    .Target = RewardsScreen_ListOfRewards,
                    .Click = RewardsScreen_NextReward,
                    .Hint = {HintTo::Right, HintAt::Right, "META_TUTORIAL_COLLECT_NEW_WEAPON", BesideRewards},
                    .Finger = {FingerTo::Left},
                    .LeavesInput = true}}},
        {.Id = MetaTutorialSteps::UpgradeCharacter,
         .Priority = 2,
         .FinalStep = 3,
         .Features = FeatureCodes::Arsenal,
         .IsKnown = [](const Progress& progress) { return progress.HasUpgraded(); },
         .Steps = {GoToHeroes(Upgrade, "META_TUTORIAL_IT_IS_ARSENAL_BUTTON"),
                   {.Screen = Heroes,
                    .Target = ArsenalScreen_CharacterButton,
                    .When = Upgrade,
                    .Finger = {FingerTo::Right},
                    .Masks = Card},
                   {.Screen = Hero,
                    .Target = ArsenalCharacterInfoScreen_UpgradeButton,
                    .Hint = {HintTo::Left, HintAt::Left, "META_TUTORIAL_CLICK_ON_CHARACTER"},
                    .Finger = {FingerTo::Right, FromAbove},
                    .Masks = ButtonAndHero},
                   GoOn,
                   GoOn,
                   Choose("", true),
                   TryInBattle("META_TUTORIAL_LETS_CHECK_IN_BATTLE")}},
        {.Id = MetaTutorialSteps::ChangeCharacter,
         .Priority = 4,
         .FinalStep = 2,
         .After = MetaTutorialSteps::FirstAbilityOptionSelect,
         .Features = FeatureCodes::Arsenal,
         .IsKnown = [](const Progress& progress) { return progress.PlaysCharacterOfRoad(); },
         .Steps = {GoToHeroes(NewCharacter, "META_TUTORIAL_LETS_GO_TO_ARSENAL"),
                   {.Screen = Heroes,
                    .Target = ArsenalScreen_CharacterButton,
                    .When = NewCharacter,
                    .Hint = {HintTo::Right, HintAt::Right, "META_TUTORIAL_CHOOSE_NEW_CHARACTER", Near},
                    .Finger = {FingerTo::Left},
                    .Masks = Card},
                   Choose("META_TUTORIAL_SELECT_IT_QUICKLY", true),
                   TryInBattle("META_TUTORIAL_LETS_TRY_IT_IN_BATTLE")}},
        {.Id = MetaTutorialSteps::GetFreeReward,
         .Priority = 5,
         .FinalStep = 2,
         .After = MetaTutorialSteps::ChangeCharacter,
         .Features = FeatureCodes::Shop | FeatureCodes::Arsenal,
         .Steps = {{.Screen = Hub,
                    .Target = TitleScreen_ShopButton,
                    .When = FreeReward,
                    .Hint = {HintTo::Right, HintAt::Right, "META_TUTORIAL_SHOP_FREE_REWARD"},
                    .Finger = {FingerTo::Left},
                    .Masks = Tile,
                    .AsksHub = true,
                    .LeavesInput = true},
                   {.Screen = Shop,
                    .Target = ShopScreen_FreeRewardButton,
                    .Hint = {HintTo::Left, HintAt::Left, "META_TUTORIAL_SHOP_FREE_REWARD_CLICK", {100, 0}},
                    .Finger = {FingerTo::Left},
                    .Masks = Tile},
                   {.Screen = Rewards, .LeavesInput = true}}},
        {.Id = MetaTutorialSteps::FirstAbilityOptionSelect,
         .Priority = 6,
         .FinalStep = 3,
         .After = MetaTutorialSteps::GetAndOpenChest,
         .Features = FeatureCodes::Arsenal,
         .IsKnown = [](const Progress& progress) { return progress.WearsOtherItem(); },
         .Steps = {GoToHeroes(ToTryFirst, "META_TUTORIAL_EQUIP_AVAILABLE"),
                   {.Screen = Heroes,
                    .Target = ArsenalScreen_CharacterButton,
                    .When = ToTry<&Progress::NewItem::CharacterId>,
                    .Hint = {HintTo::Right, HintAt::Right, "META_TUTORIAL_EQUIP_AVAILABLE_CHARACTER", Near},
                    .Finger = {FingerTo::Left},
                    .Masks = Card},
                   {.Screen = Hero,
                    .Target = ArsenalUpgradeCharacterScreen_AbilityButton,
                    .When = ToTry<&Progress::NewItem::Slot>,
                    .Hint = {HintTo::Left, HintAt::Left, "META_TUTORIAL_SELECT_ABILITY", {100, 0}},
                    .Finger = {FingerTo::Left},
                    .Masks = ButtonAndHero},
                   {.Screen = Choices,
                    .Target = ArsenalUpgradeCharacterScreen_SelectPerkButton,
                    .When = ToTry<&Progress::NewItem::Id>,
                    .Hint = {HintTo::Left, HintAt::Left, "META_TUTORIAL_SELECT_UPGRADE", BelowCard},
                    .Finger = {FingerTo::Left, {0, -130}}, // at the foot of the card
                    .Masks = Button,
                    .LeavesInput = true},
                   Choose("", false),
                   TryInBattle("META_TUTORIAL_TRY_NEW_WEAPON_IN_BATTLE")}}};
}

} // namespace Game::Client::Engine::MetaTutorial
