#pragma once

namespace framework {

// Why the client of the maker's backend could not do something. A server's own codes come through as they are.
enum class FailCode {
    Common = -1,
    NotInitializedProperly = 1,
    ApiKeyNotProvided = 2,
    ConfigurationNotProvided = 3,
    NetworkRequest = 4,
    PurchasesModuleNotInitialized = 5,
    PurchaseRestorationInProcess = 6,
    PurchaseRestorationFailed = 7,
    FailedPurchase = 8,
    ProcessingArchive = 10,
    Unzipping = 11,
    EmptyPendingQuery = 12,
    IncorrectPendingCode = 13,
    PurchasePriceUpdateFailed = 15,
};

}  // namespace framework
