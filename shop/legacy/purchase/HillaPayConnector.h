/*
 * Declares the client that a payment provider has to implement and the connector that fits it to
 * the game's payment interface. The connector takes the client from outside and speaks to it
 * through Pay and Verify, whose common Answer carries either a model or an error.
 */
#pragma once

#include "engine/base/Signal.h"
#include "engine/json/JsonNode.h"
#include "engine/reflect/Enum.h"
#include "shop/payment/library/PaymentMethod.h"

namespace dezaz::shop::legacy {

// Why a step failed. CanceledByUser is the one that the connector tells apart; the others end as a
// failed purchase.
enum class HillaPayErrorType {
    UnknownError,
    ConnectionTimeOut,
    ServerIsDown,
    NoInternetConnection,
    NoNetworkConnection,
    CanNotParseJsonData,
    AddressNotFound,
    InvalidParams,
    ResponseError,
    CanceledByUser,
    NullObjects,
    VerificationFailed,
};
// Repeats the enumerators so that the log can print their names; a new one has to be added in both
// places.
REFLECT_ENUM(HillaPayErrorType, UnknownError, ConnectionTimeOut, ServerIsDown, NoInternetConnection,
             NoNetworkConnection, CanNotParseJsonData, AddressNotFound, InvalidParams, ResponseError, CanceledByUser,
             NullObjects, VerificationFailed)

// The provider's client.
class HillaPaySdk : public Object {
public:
    struct Order {
        // Ten times the price in toman.
        std::int64_t rials = 0;
        std::int64_t orderId = 0;
        std::string userId;
        std::string sku;
    };
    struct Answer {
        // With "transaction_id" and "order_id"; null after a failure.
        JsonNode model;
        // Has a meaning just when the model is null; after a success it may still hold this
        // default.
        HillaPayErrorType errorType = HillaPayErrorType::UnknownError;
        std::string errorMessage;
    };

    virtual Task<Answer> Pay(Order order) = 0;
    // Takes the model of an earlier Pay unchanged, with the same user id. An object as the
    // answer's model means that it is verified.
    virtual Task<Answer> Verify(std::string userId, JsonNode payment) = 0;

    // Tells whether it has succeeded. The game asks for none.
    Signal<bool> DirectDebitResult;
};

// No market is served by it at present.
class HillaPayConnector final : public payment::PaymentConnector {
public:
    explicit HillaPayConnector(std::shared_ptr<HillaPaySdk> sdk);

    Task<payment::PaymentAttempt> Purchase(payment::PurchaseModel model) override;
    Task<bool> Consume(payment::StorePurchase) override;

private:
    std::shared_ptr<HillaPaySdk> sdk_;
    // Written by a successful Purchase and read by Consume; a failed payment leaves the earlier
    // one in place.
    JsonNode lastPayment_;
};

}  // namespace dezaz::shop::legacy
