/*
 * Keeps the battle passes, their products and their saved seasons. InitProcess builds the passes
 * from the current parameters and, if these differ from the shipped ones, adds the shipped passes
 * whose ids are still free. Reading the save then fills these passes and recreates those that the
 * configuration no longer has. A pass's isOfServices flag decides which part of the saved data its
 * season belongs to, so the flag and that data must change together.
 */
#include "framework/quests/battlepass/BattlePassFeature.h"

#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>
#include <set>

#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"
#include "framework/backend/content/ContentFiles.h"
#include "framework/core/AtServices.h"
#include "framework/core/CoreDefaultsFeature.h"
#include "framework/core/IGameAdapter.h"
#include "framework/core/QNGC.h"

namespace framework {

namespace {

struct SavedPasses {
    void Describe(engine::Archive& archive) { archive("passes", passes); }

    std::map<std::string, engine::Json> passes;
};

constexpr const char* recordKey = "record";

}  // namespace

// The inherited map holds the seasons of shipped passes.
struct BattlePassFeature::Saved : SavedPasses {
    SavedPasses ofServices;                        // seasons of passes that only the services in use have published
    std::map<std::string, SavedPasses> elsewhere;  // the same for other services; the keys identify those services

    SavedPasses& With(const BattlePassInstance& pass) { return pass.isOfServices ? ofServices : *this; }
};

BattlePassFeature::BattlePassFeature(const BattlePassFeatureConfig& config)
    : Feature(FeatureDependencyType::BattlePass, "BattlePass Feature"),
      config(config),
      saved(std::make_unique<Saved>()) {}
BattlePassFeature::~BattlePassFeature() = default;

std::vector<FeatureDependencyType> BattlePassFeature::DependencyMask() const {
    using enum FeatureDependencyType;
    return {CoreDefaults, ZELK, ZELKFiles, Alerts, Chronometer};
}

engine::Task<foundation::AsyncResult<>> BattlePassFeature::InitProcess(const FeaturesInitOptions&, IFeatureStorage&) {
    const auto params = ContentFiles::Get().ReadParams<BattlePassConfig>(config.paramsFileName);
    const auto shipped = ContentFiles::ReadShippedParams<BattlePassConfig>(config.paramsFileName);
    // Compares the written records, so any difference in a described field counts as published
    // parameters.
    arePublished = engine::WriteRecord(params) != engine::WriteRecord(shipped);
    for (const ZELKShopItem& item : params.ShopDataList)
        products.push_back(std::make_shared<ZELKShopItem>(item));
    // The current parameters must come first, because Add skips ids that exist. With current
    // passes 1 and 2 and shipped passes 2 and 3, pass 2 keeps its current numbers and only 3 is
    // added from the shipped ones.
    Add(params);
    if (arePublished) {
        for (const ZELKShopItem& item : shipped.ShopDataList)
            formerProducts.push_back(std::make_shared<ZELKShopItem>(item));
        Add(shipped);
    }
    co_return foundation::AsyncResult<>();
}

void BattlePassFeature::Add(const BattlePassConfig& from) {
    for (BattlePassDataConfig pass : from.BattlePassData)
        if (!GetBattlePassInstance(pass.Id)) {
            // Each pass gets the file's common number, whatever its own entry says.
            pass.LevelPoints = from.LevelPoints;
            instances.push_back(std::make_unique<BattlePassInstance>(pass));
        }
}

BattlePassInstance* BattlePassFeature::GetBattlePassInstance(int battlePassId) const {
    const auto found = std::ranges::find(instances, battlePassId, [](const auto& pass) { return pass->Id(); });
    return found == instances.end() ? nullptr : found->get();
}

// Returns the first started pass, unless it is a shipped one and a later started pass is of
// services; then that one wins. Null if no pass has started.
BattlePassInstance* BattlePassFeature::Running() const {
    BattlePassInstance* running = nullptr;
    for (const auto& pass : instances)
        if (pass->GetBattlePassStarted() && (!running || (pass->isOfServices && !running->isOfServices)))
            running = pass.get();
    return running;
}

// The order matters: rewards of the previous season are taken before the new one is triggered, and
// the old entry is erased while isOfServices still tells where it was saved. If the flag were set
// first, a shipped season followed by a published one would leave its old entry behind.
void BattlePassFeature::BeginSeason(BattlePassInstance& pass) {
    pass.TakeAllRewards();
    saved->With(pass).passes.erase(std::to_string(pass.Id()));
    pass.isOfServices = arePublished;
    pass.TriggerBattlePass();
}

// Passes of services also carry the mark of the services in use, so that equal ids from different
// services stay apart. A shipped pass has no mark.
PassName BattlePassFeature::NameOf(const BattlePassInstance& pass) {
    return {pass.Id(), pass.isOfServices ? std::optional(MarkHere()) : std::nullopt};
}

static bool CanBePaid(const BattlePassInstance& pass) { return pass.GetBattlePassStarted() && !pass.Purchased(); }

// Marks the named pass as bought, even if it belongs to services that aren't in use now. Returns
// false if its season isn't running, is already bought or can't be found, so a second call for the
// same season changes nothing.
bool BattlePassFeature::SetPurchased(const PassName& pass) {
    if (BattlePassInstance* here = GetBattlePassInstance(pass.id); here && NameOf(*here) == pass) {
        const bool canBePaid = CanBePaid(*here);
        if (canBePaid)
            here->SetPurchased();
        return canBePaid;
    }
    // No mark leads to the shipped seasons, the mark of the services in use to ofServices, and
    // another mark to the entry for those services.
    SavedPasses& there = !pass.services             ? *saved
                         : IsOfHere(*pass.services) ? saved->ofServices
                                                    : saved->elsewhere[*pass.services];
    const auto found = there.passes.find(std::to_string(pass.id));
    if (found == there.passes.end())
        return false;
    BattlePassDataConfig numbers;
    numbers.Id = pass.id;
    // A temporary pass applies the same rules to the saved season; the result must be written
    // back, as the pass is discarded on return.
    BattlePassInstance waiting(numbers);
    try {
        engine::ReadRecord(engine::JsonView(found->second), waiting, SaveKey());
    } catch (const engine::Error&) {  // the caller then marks the running pass as bought
        engine::ReportException("BattlePassFeature");
        return false;
    }
    if (!CanBePaid(waiting))
        return false;
    waiting.SetPurchased();
    found->second = engine::WriteRecord(waiting);
    return true;
}

// Current products are searched before former ones, so a current product wins if both lists sell
// the pass. The feature keeps ownership of the result.
ZELKShopItem* BattlePassFeature::ProductOf(int battlePassId) const {
    for (const auto* sold : {&products, &formerProducts})
        for (const auto& item : *sold)
            if (item->Id == battlePassId)
                return item.get();
    return nullptr;
}

std::optional<RewardViewConfig> BattlePassFeature::GetRewardViewByType(int type, int id) const {
    const auto& looks = config.viewConfig.rewardItems;
    const auto found = std::ranges::find(looks, type, &RewardViewConfig::type);
    if (found == looks.end())
        return {};
    // Works on a copy, so the game's picture and text for one reward don't alter the configured
    // look of the type.
    RewardViewConfig look = *found;
    const IGameAdapter& game = *QNGC::Feature<CoreDefaultsFeature>()->GameAdapter();
    if (const std::string picture = game.TakeBattlePassViewAsset(type, id); !picture.empty()) {
        look.icon = picture;
        look.localizationKey = game.TakeBattlePassLocalizationKey(type, id);
    }
    if (look.icon.empty())  // for example if the reward is a card that was withdrawn
        return {};
    return look;
}

// A shipped pass is saved under its id, where older versions of the game look for it. "begun" lists the ids of passes
// with a season or with waiting rewards, because the current configuration may lack them.
void BattlePassFeature::DescribeState(engine::Archive& state) {
    // Forgets what was loaded before; otherwise old entries would mix with the new state.
    if (state.Reading())
        *saved = Saved();
    std::set<std::string> ids;
    for (const auto& pass : instances) {
        const std::string id = std::to_string(pass->Id());
        ids.insert(id);
        if (state.Reading())
            continue;
        std::map<std::string, engine::Json>& passes = saved->With(*pass).passes;
        passes[id] = engine::WriteRecord(*pass);
        if (pass->isOfServices && !passes[id].contains(recordKey))
            passes.erase(id);  // its season is over, and no rewards wait
    }
    std::vector<std::string> begun;
    // When writing, this gathers the ids from the refreshed map. When reading, the map is still
    // empty and the list comes from the state.
    for (const auto& [id, pass] : saved->passes)
        if (pass.contains(recordKey))
            begun.push_back(id);
    state("begun", begun);
    ids.insert(begun.begin(), begun.end());
    // Reading asks for each known id, while writing skips ids without an entry, such as a pass
    // that has so far only had a season of services.
    for (const std::string& id : ids)
        if (state.Reading() || saved->passes.contains(id))
            state(id, saved->passes[id]);
    if (state.Enter("published")) {
        DescribeAtServices(state, saved->ofServices, saved->elsewhere);
        state.Leave();
    }
    if (!state.Reading())
        return;
    for (const auto& [id, pass] : saved->ofServices.passes)
        ids.insert(id);
    // Runs after both parts are loaded, because Read must know whether services have a season for
    // the id.
    for (const std::string& id : ids)
        Read(id);
}

// Restores one pass. If both parts have an entry for the id, the one of services is used and the
// shipped one stays in the saved data.
void BattlePassFeature::Read(const std::string& id) {
    const bool isOfServices = saved->ofServices.passes.contains(id);
    const engine::Json& state = (isOfServices ? saved->ofServices : *saved).passes[id];
    const int number = engine::ToNumber<int>(id).value_or(-1);
    BattlePassInstance* pass = GetBattlePassInstance(number);
    try {
        // The configuration lacks this pass, so its numbers come from the saved season itself. An
        // entry without stages or with an id other than its key is skipped.
        if (!pass) {
            BattlePassDataConfig noted;
            engine::ReadRecord(engine::JsonView(state)[recordKey], noted, SaveKey());
            if (noted.Id != number || noted.StagesList.empty())
                return;
            pass = instances.emplace_back(std::make_unique<BattlePassInstance>(noted)).get();
        }
        pass->isOfServices = isOfServices;
        engine::ReadRecord(engine::JsonView(state), *pass, SaveKey());
    } catch (const engine::Error&) {  // the other passes are still read
        engine::ReportException("BattlePassFeature");
        // A pass that was only partly read starts afresh. The pointer is null if the error came
        // while its numbers were being read.
        if (pass)
            pass->Reset();
    }
}

// Without a saved state, no pass has been read, so each is reset here instead.
void BattlePassFeature::StateRead(bool found) {
    if (!found)
        for (const auto& pass : instances)
            pass->Reset();
}

}  // namespace framework
