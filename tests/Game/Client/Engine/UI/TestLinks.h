/*
 * Notes the provider of each link request in order and drops the callback, so no user change
 * follows; it never reports a request as pending.
 */
#pragma once

#include "Game/Client/Auth/IAccountLinkProvider.h"

namespace Game::Client::Engine::UI {

struct TestLinks : Auth::IAccountLinkProvider {
    bool Pending() const override { return false; }
    void Link(Account::SocialProviderType provider, FnChangeUser) override { Linked.push_back(provider); }
    int DisposeOrder() const override { return 0; }
    void Reset() override {}
    void Dispose() override {}
    std::vector<Account::SocialProviderType> Linked;
};

} // namespace Game::Client::Engine::UI
