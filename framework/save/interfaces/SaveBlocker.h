#pragma once

#include "framework/save/interfaces/ISaveProvider.h"

namespace framework {

// While a blocker exists, ISaveProvider::Save() does nothing. So changes that belong together reach the disk in one
// save, which the caller makes when the blocker is gone.
class SaveBlocker {
public:
    explicit SaveBlocker(ISaveProvider* provider) : provider(provider) {
        if (provider)
            provider->RegisterSaveBlocker(this);
    }
    SaveBlocker(const SaveBlocker&) = delete;
    SaveBlocker& operator=(const SaveBlocker&) = delete;
    ~SaveBlocker() {
        if (provider)
            provider->UnregisterSaveBlocker(this);
    }

private:
    ISaveProvider* const provider;
};

}  // namespace framework
