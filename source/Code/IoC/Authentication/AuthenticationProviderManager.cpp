/*
 * Makes the providers that supply a sign-in token, and keeps that token between runs. Create
 * builds a new provider on each call, and the constructor loads the token stored for its type, so
 * providers of one type share it through the store and not in memory. Login calls back at once;
 * SaveToCache writes the token and records the type that LastGoodAuthType reads.
 */
#include "Code/IoC/Authentication/AuthenticationProviderManager.h"

#include "Code/IoC/Authentication/NewGuid.h"

namespace Code::IoC::Authentication {

using Game::Common::Protocol::AccountTypeCode;

namespace {

const std::string LastGoodAuthTypeKey = "ProviderToken_LastGoodAuthType";

/// Signs in with the token that the server accepted last.
class StoredTokenProvider : public IAuthenticateProvider {
public:
    StoredTokenProvider(AuthenticateProviderType type, AccountTypeCode accountType,
                        Core::Ref<Core::ILocalPlayerPrefs> prefs, Core::Ref<Core::ProtectedStore> store)
        : _type(type)
        , _accountType(accountType)
        , _prefs(std::move(prefs))
        , _store(std::move(store)) {
        // Earlier versions kept it in the clear.
        if (auto open = _prefs->GetString(Key()); !open.empty()) {
            // A token already in the store wins over the open copy, which is deleted either way.
            // Storing comes before deleting, so an interruption in between loses nothing and the
            // next provider completes the move.
            if (!_store->Get(Key())) _store->Set(Key(), std::move(open));
            _prefs->DeleteKey(Key());
        }
        // A missing token and an empty one are treated alike: not cached.
        _token = _store->Get(Key()).value_or("");
        _isCached = !_token.empty();
    }

    AuthenticateProviderType ProviderType() const override { return _type; }
    AccountTypeCode AccountType() const override { return _accountType; }
    bool IsCached() const override { return _isCached; }
    const std::string& Token() const override { return _token; }

    // Other providers already made for this type keep the token they read when they were built.
    void SaveToCache(std::string token) override {
        _isCached = true;
        _token = std::move(token);
        _store->Set(Key(), _token);
        _prefs->SetInt(LastGoodAuthTypeKey, static_cast<int>(_type));
    }
    void Login(std::function<void()> onLogin, std::function<void()> onFail) override { onLogin(); }

protected:
    std::string _token;

private:
    // Changing this format would cut players off from the tokens they have stored.
    std::string Key() const { return fmt::format("ProviderToken_{}", _type); }

    const AuthenticateProviderType _type;
    const AccountTypeCode _accountType;
    Core::Ref<Core::ILocalPlayerPrefs> _prefs;
    Core::Ref<Core::ProtectedStore> _store;
    bool _isCached = false;
};

/// Makes up a token at the first sign-in.
class DeviceIdAuthProvider : public StoredTokenProvider {
public:
    DeviceIdAuthProvider(std::string deviceId, Core::Ref<Core::ILocalPlayerPrefs> prefs,
                         Core::Ref<Core::ProtectedStore> store)
        : StoredTokenProvider(AuthenticateProviderType::Device, AccountTypeCode::Device, std::move(prefs),
                              std::move(store))
        , _deviceId(std::move(deviceId)) {}

    void Login(std::function<void()> onLogin, std::function<void()> onFail) override {
        // The result looks like "<device id>:<guid>". It lives in memory until SaveToCache, so a
        // second Login before that makes up a different one.
        if (!IsCached()) _token = _deviceId + ":" + NewGuid();
        onLogin();
    }

private:
    std::string _deviceId;
};

} // namespace

// Other types give nullptr, which a caller that passes on an arbitrary type must check for.
Core::Ref<IAuthenticateProvider> AuthenticationProviderManager::Create(AuthenticateProviderType type) const {
    switch (type) {
    case AuthenticateProviderType::Device:
        return Core::Make<DeviceIdAuthProvider>(_clientIdentity->UniqueId(), _localPrefs, _store);
    case AuthenticateProviderType::ServerToken:
        return Core::Make<StoredTokenProvider>(type, AccountTypeCode::ServerToken, _localPrefs, _store);
    default: return nullptr;
    }
}

// SaveToCache stores the type as a number, so renumbering the enum would change the meaning of
// saved values.
AuthenticateProviderType AuthenticationProviderManager::LastGoodAuthType() const {
    return static_cast<AuthenticateProviderType>(_localPrefs->GetInt(LastGoodAuthTypeKey));
}

const std::vector<AuthenticateProviderType>& AuthenticationProviderManager::AuthenticateOrder() const {
    // Static because the caller receives a reference to it.
    static const std::vector order = {AuthenticateProviderType::Device};
    return order;
}

} // namespace Code::IoC::Authentication
