/*
 * Fixes the bytes of player messages and checks that they survive framing, chunked arrival and
 * damage. A frame of 9 bytes leads a MessagePack extension that holds the message code and an
 * array of fields; service messages nest a second extension of the same build. Further tests walk
 * the enums of codes, so a code without a matching class is reported by name.
 */
#include "Game/Common/Protocol/PlayerMessageProtoFormatter.h"

#include "Core/Base/Hex.h"
#include "Core/Records/Print.h"
#include "Game/Common/Protocol/AccountMessages.h"
#include "Game/Common/Protocol/CheatMessages.h"
#include "Game/Common/Protocol/ConnectionMessages.h"
#include "Game/Common/Protocol/GameModeMessages.h"
#include "Game/Common/Protocol/InventoryMessages.h"
#include "Game/Common/Protocol/ProfileMessages.h"
#include "Game/Common/Protocol/ProgressionMessages.h"
#include "Game/Common/Protocol/QuestMessages.h"
#include "Game/Common/Protocol/ServiceMessages.h"
#include "tests/Core/PlayerProto/Travel.h"
#include "tests/Core/Protocol/Hex.h"

#include <gtest/gtest.h>

namespace Game::Common::Protocol {

using Core::FromHex, Core::ToHexString;
using Service::ApiMsgPurchase, Service::ApiMsgSocialFriend, Service::ApiMsgSocialTeam,
    Service::ApiMsgHighScores, Service::ApiMsgAds, Service::ApiMsgPlayAgain;
using Type = PlayerMessage::Type;

/// The message without its frame.
std::string Body(const PlayerMessage& message) {
    const auto frame = PlayerMessageProtoFormatter().Format(message);
    return ToHexString(std::span(frame).subspan(9));
}

// Sets the two ids that open the array of a request, packet first and request second.
template <class Message> Message Request(int packet, int request) {
    Message message;
    message.PacketId = packet;
    message.RequestId = request;
    return message;
}

TEST(Messages, HaveTheAgreedBytes) {
    auto tryCharacter = Request<TryCharacterC2S>(1, 2);
    tryCharacter.CharacterId = 300;
    EXPECT_EQ(ToHexString(PlayerMessageProtoFormatter().Format(tryCharacter)),
              "4b570a0000bb02b510c7071e3a930102d1012c");

    auto ping = Request<PingDtoA2A>(1, 7);
    ping.Latency = 30;
    EXPECT_EQ(Body(ping), "c7051e019301071e");

    auto select = Request<SelectInventoryC2S>(1, 2);
    // The map travels as 81 06 11, one entry from key 6 to 17.
    select.SelectedItems[InventoryItemType::Character] = 17;
    EXPECT_EQ(Body(select), "d71e4094010281061100");

    auto change = Request<ChangeGameModeC2S>(1, 2);
    // The code cca6 takes two bytes because values above 127 don't fit MessagePack's one-byte
    // integers; d1270f is 9999.
    change.GameMode = GameModeCode::DevMode;
    EXPECT_EQ(Body(change), "d71ecca6930102d1270f");

    ApiMsgAds::ConsumeAdRewardC2S consume;
    consume.VideoId = "v1";
    consume.Point = Service::AdRewardPointCode::TvShop;
    auto ads = Wrap<ApiAdsC2S>(consume);
    ads.PacketId = 4;
    ads.RequestId = 9;
    // The outer array holds packet 4, request 9 and the inner message, an extension of type 22
    // with code 1, the text v1 and the point 2.
    EXPECT_EQ(Body(ads), "c70d1e63930409c706220192a2763102");

    // Nothing beyond the ids is set from here on, so the remaining bytes fix the default values of
    // the fields.
    EXPECT_EQ(Body(Request<RefreshGmSlotsC2S>(1, 2)), "c7061ecca8930102c3");
    EXPECT_EQ(Body(Request<QuestTriggerSpecialC2S>(1, 0)), "d71e5c96010000000001");
    EXPECT_EQ(Body(CheatMetaGameC2S()), "c7061eccc993000000");
}

TEST(Messages, AllHaveAClass) {
    std::string without;
    // Collects the names of codes without a class, so a failure lists them together instead of
    // stopping at the first.
    for (const auto& member : Core::EnumOf<Type>().Members())
        if (!PlayerMessage::FamilyOf_().Find(member.Value)) without += std::string(member.Name) + " ";
    EXPECT_EQ(without, "Undefined Events State Ready ApiCityC2S ApiCityS2C ApiCityEvent ")
        << "those of a match stand with the fight";
}

template <class Family> void ExpectMembersNamedLikeTheirCodes() {
    for (const auto& member : Core::EnumOf<typename Family::Type>().Members()) {
        const auto* record = Family::FamilyOf_().Find(member.Value);
        // Code 0 stands for no message and must have no class. For the others the record is tested
        // before its name is read, as Find may give null.
        if (member.Value == 0)
            EXPECT_EQ(record, nullptr);
        else
            EXPECT_TRUE(record && record->ShortName() == member.Name) << member.Name;
    }
}

TEST(Messages, OfServicesAreNamedLikeTheirCodes) {
    ExpectMembersNamedLikeTheirCodes<ApiMsgSocialFriend>();
    ExpectMembersNamedLikeTheirCodes<ApiMsgSocialTeam>();
    ExpectMembersNamedLikeTheirCodes<ApiMsgPurchase>();
    ExpectMembersNamedLikeTheirCodes<ApiMsgAds>();
    ExpectMembersNamedLikeTheirCodes<ApiMsgPlayAgain>();
    ExpectMembersNamedLikeTheirCodes<ApiMsgHighScores>();
}

TEST(Messages, SurviveTheJourney) {
    Core::PlayerProto::ExpectFamilyTravels<PlayerMessage>();
    Core::PlayerProto::ExpectFamilyTravels<ApiMsgSocialFriend>();
    Core::PlayerProto::ExpectFamilyTravels<ApiMsgSocialTeam>();
    Core::PlayerProto::ExpectFamilyTravels<ApiMsgHighScores>();
}

TEST(Messages, ComeOutOfAnyChunks) {
    PlayerMessageProtoFormatter formatter;
    const auto frame = formatter.Format(Request<TryCharacterC2S>(1, 2));
    // Seven bytes end inside the 9-byte frame, so nothing can be read yet; the formatter keeps
    // them and completes the message with the next call.
    EXPECT_TRUE(formatter.ReadMessages(std::span(frame).first(7)).empty());
    const auto messages = formatter.ReadMessages(std::span(frame).subspan(7));
    ASSERT_EQ(messages.size(), 1u);
    EXPECT_EQ(messages[0].Code, Type::TryCharacterC2S);
    EXPECT_EQ(Core::As<const TryCharacterC2S>(messages[0].Message)->RequestId, 2);

    auto broken = frame;
    // The flipped bit turns the last number into another valid one, so the refusal has to come
    // from the check in the frame. Reset then clears the formatter for the next good frame.
    broken.back() ^= std::byte(1);
    EXPECT_THROW(formatter.ReadMessages(broken), Core::Error);
    formatter.Reset();
    EXPECT_EQ(formatter.ReadMessages(frame).size(), 1u);
}

TEST(Messages, ReadAsTheyCome) {
    // An outer code without a class still gives its name, and an unknown inner message becomes
    // null, but a wrong extension type or a short array is an error. Positions in the errors point
    // just behind the bad byte: d0 is the fourth byte and is reported at 4.
    const std::pair<const char*, const char*> cases[] = {
        {"c0", "Undefined"},
        {"c7 03 1e 6b 90 90", "ApiCityC2S"},
        {"c7 05 1e 01 93 01 07 1e", "PingDtoA2A { RequestId: 7, Latency: 30, PacketId: 1 }"},
        {"c7 0b 1e 62 92 05 c7 05 20 cc 96 91 91 14",
         "ApiSocialTeamEvent { Msg: TeamBattleStartingS2C { Config: TeamBattleConfig { GameMode: "
         "BattleForVudovaz } }, PacketId: 5 }"},
        {"c7 08 1e 62 92 05 c7 02 20 19 90", "ApiSocialTeamEvent { Msg: <null>, PacketId: 5 }"},
        {"c7 08 1e 0a 94 01 02 01 a1 78", "AuthC2S"},
        {"c7 05 1f 01 93 01 07 1e",
         "Got unexpected extended type code 31 for 'Game.Common.Protocol.PlayerMessage'"},
        {"c7 05 1e d0 05 93 01 07", "Unexpected code 0xd0 at 4"},
        {"c7 04 1e 58 92 01 c0", "Unexpected code 0xc0 at 7"},
        {"c7 05 1e 0a 93 01 02 01",
         "Expected 4 items, got 3 while reading entity 'Game.Common.Protocol.PlayerMessage.AuthC2S'"},
        {"c7 07 1e 63 93 04 09 d5 24 01 90",
         "Got unexpected extended type code 36 for 'Game.Common.Protocol.Service.ApiMsgAds'"},
    };
    for (const auto& [bytes, expected] : cases) {
        std::string result;
        // Errors end up in the same string as results, so one table covers both.
        try {
            const auto [code, message] = PlayerMessageProtoFormatter::ReadSingleMessage(FromHex(bytes));
            result = message ? Core::Print(*message) : Core::NameOf(code);
        } catch (const Core::Error& error) {
            result = error.Message();
        }
        EXPECT_EQ(result, expected) << bytes;
    }
}

} // namespace Game::Common::Protocol
