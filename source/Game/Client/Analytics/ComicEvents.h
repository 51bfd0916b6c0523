/*
 * Defines the events that follow a reader through a comic: its start, each page reached or
 * skipped, and its finish. They share the room type, game mode, location and story, by which the
 * events of one reading can be matched; the page events add the page number.
 */
#pragma once

#include "Game/Client/Analytics/AnalyticsEvents.h"

/// How far somebody reads the stories that are told in matches.
namespace Game::Client::Analytics {

struct GameEventComicStart : AnalyticsEvent {
    GAME_EVENT(GameEventComicStart);
    static constexpr std::string_view EventName = "ComicStart";
    int RoomTypeId = 0;
    int GamemodeId = 0;
    int LocationId = 0;
    Core::Text State; // which story
};

struct GameEventComicPageStep : AnalyticsEvent {
    GAME_EVENT(GameEventComicPageStep);
    // Differs from the struct's name, so look for these events under this text.
    static constexpr std::string_view EventName = "ComicPageState";
    int RoomTypeId = 0;
    int GamemodeId = 0;
    int LocationId = 0;
    Core::Text State;
    int Step = 0; // the page, from 1 on
};

// Has the same fields as GameEventComicPageStep; only the event name tells a skipped page from one
// reached.
struct GameEventComicPageSkip : AnalyticsEvent {
    GAME_EVENT(GameEventComicPageSkip);
    static constexpr std::string_view EventName = "ComicPageSkip";
    int RoomTypeId = 0;
    int GamemodeId = 0;
    int LocationId = 0;
    Core::Text State;
    int Step = 0;
};

struct GameEventComicFinish : AnalyticsEvent {
    GAME_EVENT(GameEventComicFinish);
    static constexpr std::string_view EventName = "ComicFinish";
    int RoomTypeId = 0;
    int GamemodeId = 0;
    int LocationId = 0;
    Core::Text State;
};

} // namespace Game::Client::Analytics
