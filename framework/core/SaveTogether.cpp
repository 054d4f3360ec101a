#include "framework/core/SaveTogether.h"

#include "framework/core/QNGC.h"
#include "framework/save/interfaces/ISaveFeature.h"
#include "framework/save/interfaces/SaveBlocker.h"

namespace framework {

void SaveTogether(const std::function<void()>& work) {
    auto* save = QNGC::Feature<ISaveFeature>();
    ISaveProvider* manager = save ? save->SaveManager() : nullptr;
    {
        const SaveBlocker together(manager);
        work();
    }
    if (manager)
        manager->Save(SavePriority::Important);
}

void ByItself(const std::function<void()>& change) {
    if (auto* save = QNGC::Feature<ISaveFeature>())
        save->ByItself(change);
    else
        change();
}

}  // namespace framework
