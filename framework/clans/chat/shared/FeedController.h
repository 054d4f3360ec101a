#pragma once

#include "framework/clans/chat/shared/BaseFeedController.h"

namespace framework {

template <class T>
class FeedController : public BaseFeedController {
protected:
    int TextKind() const override {
        if constexpr (requires { T::Message; })
            return static_cast<int>(T::Message);
        else
            return static_cast<int>(T::GlobalMessage);
    }
};

}  // namespace framework
