#include "framework/clans/chat/world/GlobalChatIntroduceFragment.h"

#include "engine/objects/Pick.h"
#include "engine/widgets/Button.h"
#include "framework/clans/ClanCore.h"
#include "framework/clans/chat/world/GlobalChat.h"

namespace framework {

void GlobalChatIntroduceFragment::Describe(engine::Archive& archive) {
    ClanFragment::Describe(archive);
    archive.Needs("Agree", agreeButton);
}

void GlobalChatIntroduceFragment::OnStart() {
    agreeButton->onClick.Connect(this, [this] {
        ClanCore::Get().Modules.Get<GlobalChat>()->SetIntroduced();
        CloseRequest();
    });
}

}  // namespace framework
