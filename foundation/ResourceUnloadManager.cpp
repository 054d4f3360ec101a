#include "foundation/ResourceUnloadManager.h"

#include <algorithm>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/base/Referable.h"
#include "engine/base/Singles.h"

namespace foundation::ResourceUnloadManager {
namespace {

struct State {
    static State& Get() { return engine::Singles::Now().Of<State>(); }

    void TryToUnload() {
        // A destroyed blocker can't call UnblockUnload any more.
        std::erase(blockers, nullptr);
        if (!requested || !blockers.empty())
            return;
        requested = false;
        engine::Assets::Get().UnloadUnused();
    }

    std::vector<engine::Ref<const engine::Referable>> blockers;
    bool requested = false;
};

}  // namespace

void RequestUnload() {
    State::Get().requested = true;
    State::Get().TryToUnload();
}

void BlockUnload(const engine::Referable* blocker) {
    auto& blockers = State::Get().blockers;
    if (blocker && std::ranges::find(blockers, blocker) == blockers.end())
        blockers.emplace_back(blocker);
}

void UnblockUnload(const engine::Referable* blocker) {
    std::erase(State::Get().blockers, blocker);
    State::Get().TryToUnload();
}

}  // namespace foundation::ResourceUnloadManager
