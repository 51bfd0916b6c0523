/*
 * Plays a story as numbered pages of one skeleton animation, with a speaker skeleton beside it. A
 * new comic type in the model calls Play, which clears the former story, loads both skeletons and
 * starts the first page once the comic's own has been built. From then on the animation's
 * callbacks set subtitles, speaker and button, and NextPage moves on or, past the last page,
 * disposes the model. _page counts from zero, while animations, texts, sounds and reports use
 * _page + 1.
 */
#include "Game/Client/Engine/Fight/UI/Comics/ComicViewModel.h"

#include "Core/Base/Ascii.h"
#include "Game/Client/Analytics/AnalyticsEvents.h"
#include "Game/Client/Engine/GameViewEvents/GameViewEvents.h"
#include "Game/Client/Engine/Skeleton/SetAnimation.h"
#include "Kit/Base/Random.h"

namespace Game::Client::Engine::Fight::UI::Comics {

using Common::Definitions::Enums::ComicType;

MEMBERS(ComicViewModel);

namespace {

// A type that isn't listed has one page, so a longer story needs its own case or NextPage ends it
// after the first.
int PagesOf(ComicType type) {
    switch (type) {
    case ComicType::Comic2: return 3;
    case ComicType::Comic4: return 2;
    default: return 1;
    }
}

} // namespace

void ComicViewModel::OnInitialize() {
    Model->OnUnscaledTimeUpdate.Add(Guard([this] { Advance(Model->UnscaledDelta); }));
    Core::Rx::Follow([this] { return Model->ComicType(); }, [this](ComicType type) { Play(type); })
        .AddTo(CompositeDisposable());
}

std::string ComicViewModel::Name() const {
    return std::string(Core::NameOf(Model->ComicType()));
}

template <class Event> void ComicViewModel::Report() const {
    Event event{.RoomTypeId = static_cast<int>(_room->RoomType),
                .GamemodeId = static_cast<int>(_room->GameMode),
                .LocationId = _room->LocationId,
                .State = Name()};
    // Just the events with a Step field carry the page; the others compile without it.
    if constexpr (requires { event.Step; }) event.Step = _page + 1;
    Publish(std::move(event));
}

void ComicViewModel::PublishSound(bool isOn) const {
    Publish(GameViewEvents::GameViewEventComicPageSound(
        {.Postfix = fmt::format("{}/Page_{}", Name(), _page + 1), .IsStart = isOn}));
}

// Clears the screen before it looks at the type, so Undefined leaves it empty and reports nothing.
// _page and _pageCount must be set before the loads, because the comic's success callback starts a
// page at once.
void ComicViewModel::Play(ComicType type) {
    _page = 0;
    SetIsSubtitlesActive(false);
    SetIsFinishButtonActive(false);
    ResetSkip();
    SetComicSkeletonBuilderResult(nullptr);
    SetSpeakerSkeletonBuilderResult(nullptr);
    if (_loading) _loading->Dispose();
    if (type == ComicType::Undefined) return;
    Report<Analytics::GameEventComicStart>();
    _pageCount = PagesOf(type);
    _loading = Core::Make<Core::Rx::CompositeDisposable>();
    CompositeDisposable()->Add(_loading);
    // The speaker may arrive before or after the comic. Its animation is kept as a name in a
    // property, so a page can set it while the skeleton is still absent.
    Load("spines_ui_comics_speaker", [this](const auto& result) { SetSpeakerSkeletonBuilderResult(result); });
    Load("spines_ui_comics_" + Core::ToLower(Name()), [this](const auto& result) {
        SetComicSkeletonBuilderResult(result);
        StartPage();
    });
}

// Needs a fresh _loading, which both loads share. A failure is only logged: without a comic
// skeleton no page plays, but two taps a page still lead to the end.
void ComicViewModel::Load(const std::string& resourceId, std::function<void(const SkeletonResult&)> onBuilt) {
    const auto notifier = _skeletons->Create<Kit::SkeletonGraphic>(
        Skeleton::StaticSkeletonDescriptor::FromResourceId(resourceId, 1), _loading);
    notifier->OnSuccess(std::move(onBuilt));
    notifier->OnFail([this, resourceId] { Log().Error("Unable to load skeleton: {0}!", resourceId); });
}

void ComicViewModel::StartPage() {
    // Reported ahead of the check, so a page counts as reached even when there is no skeleton to
    // play it.
    Report<Analytics::GameEventComicPageStep>();
    if (!ComicSkeletonBuilderResult()) return;
    auto& body = *ComicSkeletonBuilderResult()->Front;
    Skeleton::SetAnimation(body, 0, fmt::format("page_{}", _page + 1), false,
                           {.OnStart = Guard([this] { OnPageStarted(); }),
                            .OnStop = Guard([this] {
                                // The button comes with the "finish" event, or here when the
                                // animation stops without one. If the event came first, the flag
                                // is set and nothing runs twice.
                                if (!IsFinishButtonActive()) OnPageFinished();
                            }),
                            .OnEvents = {{"play", Guard([this] { OnPagePlays(); })},
                                         {"finish", Guard([this] { OnPageFinished(); })}}});
}

void ComicViewModel::OnPageStarted() {
    SetIsFinishButtonActive(false);
    ResetSkip();
    SetIsSubtitlesActive(false);
    SetSpeakerSkeletonAnimation(Kit::Random::Range(0, 2) == 0 ? "idle_1" : "idle_2");
}

void ComicViewModel::OnPagePlays() {
    SetIsSubtitlesActive(true);
    // Comic2 with _page 0 gives "comic2_page_1" here and "COMIC2_SUBTITLE_1" for the text.
    SetSpeakerSkeletonAnimation(fmt::format("{}_page_{}", Core::ToLower(Name()), _page + 1));
    SetSubtitlesText(Localize(fmt::format("{}_SUBTITLE_{}", Core::ToUpper(Name()), _page + 1)));
    PublishSound(true);
}

void ComicViewModel::OnPageFinished() {
    // With three pages, _page 0 and 1 offer the next page and _page 2 the finish.
    SetButtonNameText(Localize(_page < _pageCount - 1 ? "COMIC_BTN_NEXT" : "COMIC_BTN_FINISH"));
    SetSpeakerSkeletonAnimation("look_at_button");
    SetIsFinishButtonActive(true);
    ResetSkip();
    Publish<GameViewEvents::GameViewEventComicIdleSound>();
}

void ComicViewModel::NextPage() {
    if (!IsFinishButtonActive()) {
        if (!IsForceSkipEnabled()) { // whoever means it taps again
            SetIsForceSkipEnabled(true);
            return;
        }
        // Both calls read _page, so they must precede the increment to name the page being left.
        Report<Analytics::GameEventComicPageSkip>();
        PublishSound(false);
    }
    ResetSkip();
    // With two pages, 0 becomes 1 and plays; 1 becomes 2 and falls through to the end.
    if (++_page < _pageCount) return StartPage();
    if (!Model->IsInitialized()) return;
    Report<Analytics::GameEventComicFinish>();
    Model->SafeDispose();
}

void ComicViewModel::ResetSkip() {
    _sinceTap = 0;
    SetIsForceSkipEnabled(false);
}

void ComicViewModel::Advance(float seconds) {
    // Time adds up only while a skip is armed. In steps of 0.5 seconds the sixth reaches
    // SkipWindow and disarms it.
    if (IsForceSkipEnabled() && (_sinceTap += seconds) >= SkipWindow) ResetSkip();
    for (const auto& result : {ComicSkeletonBuilderResult(), SpeakerSkeletonBuilderResult()})
        if (result && result->Front) result->Front->Advance(seconds);
}

} // namespace Game::Client::Engine::Fight::UI::Comics
