#pragma once

namespace framework {

// Error codes of the backend's client. Error codes of servers are passed on unchanged.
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
