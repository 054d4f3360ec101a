#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "framework/clans/ClanModule.h"
#include "framework/clans/chat/stickers/StickersCache.h"

namespace framework {

struct OwnedSticker {
    void Describe(engine::Archive& archive) { archive("sgcntk", UsageCount); }

    int UsageCount = 0;
};

// Knows all stickers, and which of them the player owns. Those offered for free are his from the beginning.
class StickersStorage : public ClanModule {
public:
    StickersStorage(ClanCore& core, const std::vector<BundleInfo>& packs);

    std::string SaveKey() const override { return "stckrs"; }
    void DescribeState(engine::Archive& state) override { state.Any(stickersById); }
    void OnGameConnected() override;

    // Call LoadStickersFromCache before you show pictures of stickers, and UnloadCachedStickers when you no longer show
    // them.
    void LoadStickersFromCache();
    void UnloadCachedStickers();

    const std::vector<StickerData>& StickersDictionary() const { return stickers; }
    const StickerData* GetStickerData(const std::string& id) const;
    const OwnedSticker* GetOwnedSticker(const std::string& id) const;
    bool CheckStickerOwned(const std::string& id) const { return GetOwnedSticker(id) != nullptr; }
    bool CheckStickerToShow(const StickerData& sticker) const;

    foundation::Operation<> TryBuySticker(std::string stickerId);
    void AddStickerToPlayer(const std::string& stickerId, bool showNewStickerAlert);
    void AddStickerUsage(const std::string& stickerId);

    engine::Event<> OnStickersUpdated;

private:
    foundation::Operation<> TakeSticker(std::string stickerId);
    void PacksLoaded(const std::vector<StickerData>& all);
    void Changed();

    StickersCache stickersCache;
    std::vector<StickerData> stickers;
    std::map<std::string, OwnedSticker> stickersById;
    int stickersCacheLoadLevel = 0;  // the number of callers that still show the pictures
};

}  // namespace framework
