#include "framework/arena/PlayerCore.h"

#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"

namespace framework {

void PlayerCore::RegisterPlayer(const std::string& nickname, const std::string& icon, const std::string& country,
                                foundation::Block<> onSuccess, foundation::FailBlock onFail) {
    IGameAdapter* game = QNGC::Feature<CoreDefaultsFeature>()->GameAdapter();
    if (registered || !game)
        return onFail(-1, {});
    game->RegisterPlayer(
        nickname, icon, country,
        [self = engine::Ref(this), onSuccess] {
            if (!self)
                return;
            self->registered = true;
            self->UserRegistered.Raise();
            onSuccess();
        },
        std::move(onFail));
}

}  // namespace framework
