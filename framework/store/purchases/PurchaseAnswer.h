#pragma once

#include <string>

namespace framework {

// The store's proof of a purchase.
class PurchaseAnswer {
public:
    bool isSandbox = false;  // nobody has paid: a test
    std::string responseData, signature;
    std::string transactionId;
};

}  // namespace framework
