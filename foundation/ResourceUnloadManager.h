#pragma once

namespace engine {
class Referable;
}

// Asks for the memory of loaded pictures and other assets that nobody shows any more.
// While somebody blocks it, requests wait and become one.
namespace foundation::ResourceUnloadManager {

void RequestUnload();

void BlockUnload(const engine::Referable* blocker);  // no longer than it lives
void UnblockUnload(const engine::Referable* blocker);

}  // namespace foundation::ResourceUnloadManager
