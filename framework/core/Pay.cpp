/*
 * Gives access to the orders held by CoreDefaultsFeature, which must exist by then.
 */
#include "framework/core/Pay.h"

#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"

namespace framework::detail {

CrystalOrders& OpenOrders() { return QNGC::Feature<CoreDefaultsFeature>()->CrystalOrders; }

}  // namespace framework::detail
