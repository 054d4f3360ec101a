#pragma once

#include <map>
#include <string>
#include <utility>

namespace framework {

class ZELKPurchaseAdditionalData {
public:
    explicit ZELKPurchaseAdditionalData(std::string source = {}) : Source(std::move(source)) {}

    std::string Source;  // where in the game the purchase was started, such as "bp" for the battle pass

    void AddCustomInfo(const std::string& key, std::string data) { custom.try_emplace(key, std::move(data)); }
    const std::map<std::string, std::string>& AdditionalInformation() const { return custom; }

private:
    std::map<std::string, std::string> custom;
};

}  // namespace framework
