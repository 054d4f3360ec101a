#include "framework/uikit/WindowNews.h"

#include "engine/base/Singles.h"

namespace framework {

WindowNews& WindowNews::Get() { return engine::Singles::Now().Of<WindowNews>(); }

}  // namespace framework
