#pragma once

#include <string>

#include "foundation/Block.h"
#include "framework/backend/client/Module.h"

namespace framework {

enum class GDPRStatus { Success = 1, Duplicate = 2 };

namespace zelk {
class State;

class GDPRModule : public Module {
public:
    explicit GDPRModule(const State& client) : client(client) {}

    std::string Abbreviation() const override { return "g"; }
    zelk::ModuleState* ModuleState() override { return nullptr; }

    void ProcessPrivacyPolicySignUp(const std::string& playerId, const std::string& countryCode,
                                    foundation::Block<GDPRStatus> onSuccess, foundation::FailBlock onFail) const;

private:
    const State& client;
};

}  // namespace zelk
}  // namespace framework
