#pragma once

#include <string>

namespace framework {

class PurchaseAnswer {
public:
    bool isSandbox = false;  // true: a test purchase, for which nobody has paid
    std::string responseData, signature;
    std::string transactionId;
};

}  // namespace framework
