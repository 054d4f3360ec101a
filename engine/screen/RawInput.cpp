#include "engine/screen/RawInput.h"

#include "engine/base/Singles.h"

namespace engine {

InputQueue& InputQueue::Get() { return Singles::Now().Of<InputQueue>(); }

}  // namespace engine
