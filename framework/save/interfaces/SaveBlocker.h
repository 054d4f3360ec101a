#pragma once

#include "framework/save/interfaces/ISaveProvider.h"

namespace framework {

// While it lives, the game does not save by itself. What belongs together reaches the disk in one save: that of whoever
// held the others back.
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
