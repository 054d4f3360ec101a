#pragma once

#include "engine/base/Event.h"

namespace framework {
class Window;

// All windows of this run tell here when they are seen to come and go.
class WindowNews {
public:
    static WindowNews& Get();

    engine::Event<const Window&> onOpen, onClose;
    int open = 0;  // so many lie over the scene
};

}  // namespace framework
