/*
 * Tests the order in which contexts of a room start and end when one asks for another, and what
 * happens to errors and open requests. Both contexts write to Told as they start and end.
 * AskingContext requests NeededContext, sends a request to the server and then fails on purpose.
 */
#include "Game/Common/Protocol/GameModeMessages.h"
#include "tests/Game/Client/Contexts/ContextTest.h"

namespace Game::Client::Contexts {

using Common::Protocol::RefreshGmSlotsC2S;

namespace {

std::vector<std::string> Told;

class NeededContext : public ContextBase {
    CLASS(NeededContext, ContextBase)
public:
    using ContextBase::ContextBase;

protected:
    void OnInitialize() override { Told.push_back("needed"); }
    void OnDispose() override { Told.push_back("~needed"); }
};
MEMBERS(NeededContext);

class AskingContext : public ContextBase {
    CLASS(AskingContext, ContextBase)
public:
    using ContextBase::ContextBase;

protected:
    void OnInitialize() override {
        if (RequestContext<NeededContext>()) Told.push_back("asking");
        Ask(RefreshGmSlotsC2S(), [](const auto&) { return 0; }).Subscribe([](int) {
            Told.push_back("reply");
        });
        // Fails after the request is sent, so the test also covers a context that is left half
        // initialized.
        Core::Fail(Core::ErrorKind::Plain, "oh");
    }
    void OnDispose() override {
        // The needed context must still be there while this one ends, or "~asking" would be
        // missing.
        if (RequestContext<NeededContext>()) Told.push_back("~asking");
    }
};
MEMBERS(AskingContext);

} // namespace

TEST_F(ContextTest, WhatIsAskedForStartsFirstAndEndsLast) {
    constexpr auto blocking = AsyncOperationBlocker::AsyncOperationBlockerCode::GameServerAPIBlockingRequest;
    Told.clear();
    // NeededContext is named last, yet starts first because AskingContext requests it, and it
    // isn't started again at its own turn. The unknown name is logged and doesn't stop the rest.
    Enter({"AskingContext", "NoContext", "NeededContext"});
    EXPECT_EQ(Told, (std::vector<std::string>{"needed", "asking"}));
    EXPECT_TRUE(Log.Contains("There is no context \"NoContext\""));
    EXPECT_TRUE(Log.Contains("Unhandled error on context initialization | oh"));
    EXPECT_EQ(Blocker->GetBlockCount(blocking), 1);

    Rooms->Current->Dispose();
    EXPECT_EQ(Blocker->GetBlockCount(blocking), 0) << "a request ends with its room";
    // The late reply must not reach the disposed context, so "reply" is absent from Told.
    // "~asking" is there although the initialization failed.
    Server->Reply<RefreshGmSlotsC2S>({});
    EXPECT_EQ(Told, (std::vector<std::string>{"needed", "asking", "~asking", "~needed"}));
    EXPECT_FALSE(Rooms->Current->RequestContext<NeededContext>());
}

} // namespace Game::Client::Contexts
