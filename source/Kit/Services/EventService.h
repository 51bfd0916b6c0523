#pragma once

#include "Core/Records/Type.h"

#include <string>

namespace Kit {

struct Revenue {
    std::string ProductId;
    int Quantity = 0;
    double Price = 0;
    std::string CurrencyCode;
    bool IsLocal = false;
    std::string Receipt;
    std::string ReceiptSignature;
};

/// Takes what players do to those who develop the game, in its own time.
class EventService {
public:
    virtual ~EventService() = default;

    virtual void Start(const std::string& apiKey, const std::string& address) = 0;
    /// By which the service knows this installation, once it was started.
    virtual std::string InstallationId() const = 0;
    /// Without parameters they are null.
    virtual void Send(const std::string& event, const Core::Json& parameters) = 0;
    virtual void Report(const Revenue& revenue) = 0;
    /// Null takes the property away.
    virtual void SetUserProperty(const std::string& name, const Core::Json& value) = 0;
    virtual void SetUserId(const std::string& userId) = 0;
    /// Nothing more is known of the user: neither his id nor the device's.
    virtual void ForgetUser() = 0;
};

} // namespace Kit
