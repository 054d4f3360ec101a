/*
 * Runs a change while a SaveBlocker for the save manager exists, then asks that manager for one
 * save; the two public functions differ only in the priority they pass.
 */
#include "framework/core/SaveTogether.h"

#include "framework/core/QNGC.h"
#include "framework/save/interfaces/ISaveFeature.h"
#include "framework/save/interfaces/SaveBlocker.h"

namespace framework {

namespace {

void SaveOnce(const std::function<void()>& work, SavePriority priority) {
    auto* save = QNGC::Feature<ISaveFeature>();
    ISaveProvider* manager = save ? save->SaveManager() : nullptr;
    {
        // The inner block ends the blocker's life before Save is called below.
        const SaveBlocker together(manager);
        work();
    }
    if (manager)
        manager->Save(priority);
}

}  // namespace

void SaveTogether(const std::function<void()>& work) { SaveOnce(work, SavePriority::Important); }
void ByItself(const std::function<void()>& change) { SaveOnce(change, SavePriority::Default); }

}  // namespace framework
