#include "Game/Client/Engine/UI/ViewModels/Quests/QuestsViewModel.h"

#include "Core/Base/Ascii.h"
#include "Core/Client/UI/IUIManager.h"
#include "Game/Client/Engine/UI/ViewModels/Quests/QuestsResourceHelper.h"
#include "Game/Client/Engine/UI/ViewModels/Rewards/RewardSeriesViewModel.h"

namespace Game::Client::Engine::UI::ViewModels::Quests {

MEMBERS(QuestItemViewModel);
MEMBERS(QuestSectionViewModel);
MEMBERS(QuestsViewModel);

using Client::Quests::ClientQuestSection;
using Client::Quests::UserQuestState;

std::string QuestItemViewModel::QuestLabel() const {
    return QuestsResourceHelper::GetDescription(Quest(), *_localizer);
}

std::string QuestItemViewModel::SpriteQuestIcon() const {
    return QuestsResourceHelper::SelectQuestIcon(Quest().ClientIconId());
}

bool QuestItemViewModel::IsDone() const {
    return Quest().State() == UserQuestState::Completed || Quest().State() == UserQuestState::Finished;
}

std::string QuestItemViewModel::FooterGroupState() const {
    if (IsDone()) return "Yellow-State";
    switch (Quest().Section()) {
    case ClientQuestSection::Task: return "Purple-State";
    case ClientQuestSection::Event: return "Pink-State";
    default: return "Green-State";
    }
}

std::string QuestItemViewModel::ProgressBarAmountLabel() const {
    if (IsDone()) return Localize("QUESTS_COMPLETED");
    return fmt::format("{}/{}", std::clamp(Quest().Counter(), 0, std::max(Quest().Amount(), 0)), Quest().Amount());
}

float QuestItemViewModel::ProgressBarFillAmount() const {
    if (IsDone()) return 1;
    return Quest().Amount() > 0 ? std::min(static_cast<float>(Quest().Counter()) / static_cast<float>(Quest().Amount()), 1.0f) : 0;
}

void QuestItemViewModel::ClickHandler() {
    if (IsDone() && Quest().Section() == ClientQuestSection::Task) _quests->FinishQuest(Quest().Id());
}

std::string QuestSectionViewModel::SectionNameLabel() const {
    return Localize("QUESTS_SECTION_" + Core::ToUpper(Core::NameOf(Model->Section())));
}

void QuestsViewModel::OnInitialize() {
    App::SubscribeNativeBackButton(*this, *_nativeButtons);
    _quests->RewardsReceived()
        .Subscribe([this](const auto& rewards) {
            if (const auto shown = Open<Rewards::RewardSeriesViewModel>()) shown->SetRewards(rewards);
        })
        .AddTo(CompositeDisposable());
}

} // namespace Game::Client::Engine::UI::ViewModels::Quests
