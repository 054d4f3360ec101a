#pragma once

#include "foundation/Operation.h"
#include "framework/clans/panels/widgets/BaseCheckHandler.h"

namespace framework {

// The service stores which notifications the player gets from his clan.
class PushesCheckHandler : public BaseCheckHandler, public foundation::OperationOwner {
public:
    int Status() const override;
    void SetStatus(int next) override { Switch(next); }
    bool CheckOption(int id) const override { return id == Status(); }

private:
    foundation::Operation<> Switch(int next);
};

}  // namespace framework
