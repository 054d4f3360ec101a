#include "framework/core/Pay.h"

#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"

namespace framework::detail {

Orders& OpenOrders() { return QNGC::Feature<CoreDefaultsFeature>()->Orders; }

}  // namespace framework::detail
