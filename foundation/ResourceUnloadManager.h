#pragma once

namespace engine {
class Referable;
}

// Releases the memory of pictures and other assets that aren't used any more. While unloading is blocked, requests wait
// and are combined into one.
namespace foundation::ResourceUnloadManager {

void RequestUnload();

void BlockUnload(const engine::Referable* blocker);  // a destroyed blocker no longer blocks
void UnblockUnload(const engine::Referable* blocker);

}  // namespace foundation::ResourceUnloadManager
