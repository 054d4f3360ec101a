#pragma once

#include "framework/save/interfaces/ISaveProvider.h"

namespace framework {

// While a blocker exists, the game doesn't save by itself. So changes that belong together reach the disk in one save,
// which the owner of the blocker makes.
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
