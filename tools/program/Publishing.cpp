#include "tools/program/Publishing.h"

#include <cstdio>

#include "engine/base/Error.h"
#include "engine/core/App.h"
#include "engine/phone/Device.h"
#include "game/common/P.h"
#include "game/data/Config.h"
#include "game/data/GameConfig.h"
#include "game/data/MainGameData.h"
#include "game/data/castles/CastlesConfig.h"
#include "services/Publish.h"

namespace tools {

static std::filesystem::path ServicesIn(const std::filesystem::path& data) {
    if (!std::filesystem::exists(data / "services/services.db"))
        throw engine::Error(data.string() + ": no services have ever run with this folder as their --data");
    return data / "services";
}

static std::string Version() { return engine::Device::Get().Data().version; }

void PublishContent(const std::filesystem::path& data) {
    const std::filesystem::path folder = ServicesIn(data), content = engine::App::Get().Options().content;
    game::LoadGameConfig();
    game::MainGameData::Get().LoadUnitsFromBundle();
    game::P::Get().config->Check();
    game::P::Get().castlesConfig->Check();
    services::Publish(content, folder, Version());
    std::printf("Games of version %s have the numbers, texts and records of %s from their next start on.\n",
                Version().c_str(), std::filesystem::absolute(content).c_str());
}

void WithdrawContent(const std::filesystem::path& data) {
    services::Withdraw(ServicesIn(data), Version());
    std::printf("Games of version %s use what they have brought from their next start on.\n", Version().c_str());
}

}  // namespace tools
