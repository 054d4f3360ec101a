#include "tools/checks/OwnedCheck.h"

#include "framework/backend/content/ContentFiles.h"
#include "framework/clans/data/ClanParams.h"
#include "game/data/Config.h"

namespace tools {

std::set<std::string> WhatPlayersCanOwn() {
    const framework::ContentFiles& files = framework::ContentFiles::Get();
    std::set<std::string> owned;
    for (const game::RewardChest& chest : files.ReadParams<game::Config>("config.json").Collections.RewardChests)
        owned.insert("config.json: reward_chests: " + std::to_string(chest.Id));
    for (const framework::BundleInfo& pack : files.ReadParams<framework::ClanParams>("clans.json").stickerPacks)
        owned.insert("clans.json: sticker_pack_bundles_info: " + pack.Name);
    return owned;
}

}  // namespace tools
