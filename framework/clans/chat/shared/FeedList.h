#pragma once

#include "framework/uikit/lists/VerticalInfiniteController.h"

namespace framework {

// Grows upwards from its first row.
class FeedList : public VerticalInfiniteController {
protected:
    float Sign() const override { return 1; }
};

}  // namespace framework
