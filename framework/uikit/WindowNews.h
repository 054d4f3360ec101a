#pragma once

#include "engine/base/Event.h"

namespace framework {
class Window;

class WindowNews {
public:
    static WindowNews& Get();

    engine::Event<const Window&> onOpen, onClose;
    int open = 0;  // the number of open windows
};

}  // namespace framework
