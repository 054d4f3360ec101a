#include "framework/backend/codes/CodesModule.h"

#include <algorithm>
#include <memory>

#include "engine/base/Text.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/data/Keys.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/backend/client/FailCode.h"
#include "framework/backend/client/NativeAdapter.h"
#include "framework/backend/client/State.h"
#include "framework/backend/codes/BonusAlert.h"
#include "framework/backend/network/Logger.h"
#include "framework/backend/network/Servers.h"
#include "framework/core/QNGC.h"
#include "framework/save/interfaces/ISaveFeature.h"
#include "framework/save/interfaces/SaveBlocker.h"

namespace framework::zelk {

namespace {

void Show(std::shared_ptr<Alert> alert) {
    if (auto* alerts = QNGC::Feature<AlertsFeature>())
        alerts->AddAlert(std::move(alert));
}

std::string CodeOf(const std::string& query) {
    for (const std::string_view pair : engine::Split(query, '&'))
        if (pair.starts_with("code="))
            return std::string(pair.substr(pair.find('=') + 1));
    return {};
}

}  // namespace

void CodesState::Describe(engine::Archive& archive) {
    ModuleState::Describe(archive);
    std::vector<engine::Json> codes;
    std::vector<std::string> ids;
    std::vector<int> uses;
    for (const Cached& cached : CachedCodes) {
        codes.push_back(cached.code.Data);
        ids.push_back(cached.id);
        uses.push_back(cached.use);
    }
    archive("cached_codes", codes)("cached_ids", ids)("cached_uses", uses)("used_query", usedQuery);
    if (!archive.Reading())
        return;
    CachedCodes.clear();
    for (std::size_t i = 0; i < codes.size(); ++i)
        CachedCodes.push_back(
            {i < ids.size() ? ids[i] : engine::Keys::Get().Identifier(), i < uses.size() ? uses[i] : 0, {codes[i]}});
}

bool CodesModule::IsRefusal(std::int64_t why) {
    constexpr std::int64_t tooSlow = 408, tooMany = 429, serverFault = 500;
    const bool isTooEarly = why == static_cast<std::int64_t>(FailCode::NotInitializedProperly);
    return why > 0 && why < serverFault && !isTooEarly && why != tooSlow && why != tooMany;
}

CodesModule::CodesModule(const State& client) : client(client) { state.isActive = true; }

std::vector<ICodesAdapter*> CodesModule::Adapters() const {
    std::vector<ICodesAdapter*> all = coreCodesAdapterList;
    if (gameCodesAdapter)
        all.push_back(gameCodesAdapter);
    return all;
}

void CodesModule::SetGameCodesAdapter(ICodesAdapter* adapter) {
    gameCodesAdapter = adapter;
    CheckPendingBonusData(false);
}

void CodesModule::AddCoreCodesAdapter(ICodesAdapter* adapter) { coreCodesAdapterList.push_back(adapter); }
void CodesModule::RemoveCoreCodesAdapter(ICodesAdapter* adapter) { std::erase(coreCodesAdapterList, adapter); }

const BonusCodeValidator& CodesModule::Validator() {
    if (!validator)
        validator = std::make_unique<BonusCodeValidator>(client.Configuration.PatternsConfig);
    return *validator;
}

bool CodesModule::WaitsForStart(const BonusCode& code) const {
    return std::ranges::any_of(Adapters(), [&](ICodesAdapter* adapter) { return adapter->RequiresRestart(code); });
}

bool CodesModule::IsApplied(const CodesState::Cached& cached) const {
    const auto had = appliedCodes.find(cached.id);
    return had != appliedCodes.end() && had->second > cached.use;
}

// Those count, too, whose gift is kept until the next start.
int CodesModule::NextUse(const std::string& code) const {
    const auto had = appliedCodes.find(code);
    int next = had == appliedCodes.end() ? 0 : had->second;
    for (const CodesState::Cached& cached : state.CachedCodes)
        if (cached.id == code)
            next = std::max(next, cached.use + 1);
    return next;
}

// onGift hears whether it must wait for the next start.
void CodesModule::Request(const std::string& code, foundation::Block<bool> onGift, foundation::FailBlock onFail) {
    const int use = NextUse(code);
    Servers::Get().Ask(
        remote::RequestRedeemCode{.deviceId = client.DeviceId, .code = code, .use = use},
        [this, code, use, onGift](const remote::CodeGift& gift) {
            const BonusCode bonus{gift.data};
            if (NextUse(code) == use)  // two may have been on their way
                state.CachedCodes.push_back({code, use, bonus});
            onChanged.Raise();
            onGift(WaitsForStart(bonus));
        },
        std::move(onFail));
}

void CodesModule::TryRequestCode(const std::string& code, foundation::Block<> onSuccess, foundation::FailBlock onFail) {
    if (code.empty())
        return onFail(static_cast<std::int64_t>(FailCode::IncorrectPendingCode), "There is wrong requested code");
    if (Adapters().empty())  // the code would be used up for nothing
        return onFail(static_cast<std::int64_t>(FailCode::NotInitializedProperly), "Nobody can grant it yet");
    Request(
        code,
        [this, onSuccess](bool waits) {
            if (waits)
                Show(std::make_shared<BonusRestartAlert>());
            else
                CheckCachedCodes(false);
            onSuccess();
        },
        std::move(onFail));
}

void CodesModule::CodeActivated(const BonusData& bonusData) const {
    if (bonusData.Currency > 0 || bonusData.HasOtherStuff)
        Show(std::make_shared<BonusAlert>(bonusData));
}

void CodesModule::CheckPendingBonusData(bool onResume) {
    if (!Adapters().empty())
        tasks.Start(CheckPending(onResume));
}

// When the game starts, what waited for a start is granted, too.
engine::Task<> CodesModule::CheckPending(bool onResume) {
    constexpr double longestWait = 5;
    const std::string query = NativeAdapter::PendingQuery().value_or("");
    const std::string code = CodeOf(query);
    if (!code.empty() && query != state.usedQuery) {
        const auto answered = std::make_shared<bool>(false);
        Request(
            code,
            [=, this](bool) {
                state.usedQuery = query;
                *answered = true;
            },
            [=, this](std::int64_t why, const std::string&) {
                if (IsRefusal(why))
                    state.usedQuery = query;
                *answered = true;
            });
        const double begin = engine::Clock::Get().SinceBoot();
        co_await engine::Until([&] { return *answered || engine::Clock::Get().SinceBoot() - begin >= longestWait; });
        if (!*answered)  // its gift is kept when it comes, for the next time
            Logger::LogMessage("[ZELK.Codes] CheckPendingQuery Timeout");
    }
    if (auto* save = QNGC::Feature<ISaveFeature>())
        co_await save->WhenSettled();
    CheckCachedCodes(!onResume);
}

void CodesModule::CheckCachedCodes(bool atStart) {
    if (!std::ranges::all_of(Adapters(), &ICodesAdapter::CanGrant))
        return;
    BonusData granted;
    std::vector<std::pair<std::string, int>> uses;
    for (const CodesState::Cached& cached : state.CachedCodes) {
        if (!atStart && WaitsForStart(cached.code))
            continue;
        uses.emplace_back(cached.id, cached.use);
        if (IsApplied(cached))
            continue;  // the game ended before it was forgotten here
        const BonusData gift = Grant(cached);
        if (granted.Currency > 0 && granted.IsHardCurrency != gift.IsHardCurrency)
            CodeActivated(std::exchange(granted, {}));  // gold and crystals are no sum
        granted = granted + gift;
    }
    if (!uses.empty())
        tasks.Start(KeepAndForget(std::move(uses)));
    CodeActivated(granted);
}

// The save that has the gift knows the code, too: none is written in between.
BonusData CodesModule::Grant(const CodesState::Cached& cached) {
    const auto* save = QNGC::Feature<ISaveFeature>();
    const SaveBlocker blocker(save ? save->SaveManager() : nullptr);
    appliedCodes[cached.id] = cached.use + 1;
    BonusData granted;
    for (ICodesAdapter* adapter : Adapters())
        granted = granted + adapter->ApplyCode(cached.code);
    return granted;
}

engine::Task<> CodesModule::KeepAndForget(std::vector<std::pair<std::string, int>> uses) {
    auto* save = QNGC::Feature<ISaveFeature>();
    if (!save || !(co_await save->SaveAndWait({})).Success())
        co_return;
    co_await save->WhenCertain();
    std::erase_if(state.CachedCodes, [&](const CodesState::Cached& cached) {
        return std::ranges::find(uses, std::pair(cached.id, cached.use)) != uses.end();
    });
    onChanged.Raise();
}

}  // namespace framework::zelk
