#include "framework/core/Pay.h"

#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/QNGC.h"
#include "framework/save/interfaces/ISaveFeature.h"
#include "framework/save/interfaces/SaveBlocker.h"

namespace framework::detail {

Orders& OpenOrders() { return QNGC::Feature<CoreDefaultsFeature>()->Orders; }

void SaveTogether(const std::function<void()>& work) {
    auto* save = QNGC::Feature<ISaveFeature>();
    ISaveProvider* manager = save ? save->SaveManager() : nullptr;
    {
        const SaveBlocker together(manager);
        work();
    }
    if (manager)
        manager->Save(SavePriority::Default);
}

}  // namespace framework::detail
