#pragma once

#include "framework/clans/chat/shared/BaseFeedController.h"

namespace framework {

// A chat whose entries have the kinds in the enum T.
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
