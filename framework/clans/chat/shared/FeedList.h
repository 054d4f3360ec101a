#pragma once

#include "framework/uikit/lists/VerticalInfiniteController.h"

namespace framework {

// A list whose first row is at the bottom.
class FeedList : public VerticalInfiniteController {
protected:
    float Sign() const override { return 1; }
};

}  // namespace framework
