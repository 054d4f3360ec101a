/*
 * Asks the backend for the rewards of bonus codes and gives them through adapters. An answer isn't
 * applied at once: Request notes it in the device's list of deliveries, and Receive later passes
 * it to the adapters and counts the use in appliedCodes. CheckPending takes the same path for a
 * code in the link that opened the game. The code and its use number identify a reward all the
 * way, so a repeated answer or delivery is recognized.
 */
#include "framework/backend/codes/CodesModule.h"

#include <algorithm>
#include <memory>

#include "engine/base/Text.h"
#include "engine/core/Clock.h"
#include "engine/core/Waits.h"
#include "engine/data/JsonView.h"
#include "engine/data/RandomKeys.h"
#include "framework/alerts/AlertsFeature.h"
#include "framework/backend/client/FailCode.h"
#include "framework/backend/client/NativeAdapter.h"
#include "framework/backend/client/State.h"
#include "framework/backend/codes/BonusAlert.h"
#include "framework/backend/network/Logger.h"
#include "framework/backend/network/Servers.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/save/deliveries/Deliveries.h"
#include "framework/save/interfaces/ISaveFeature.h"
#include "remote/Backend.h"

namespace framework::zelk {

namespace {

constexpr const char* deliveryKind = "code";

// Null if there is no save feature, so callers check the result.
Deliveries* DeviceList() {
    auto* save = QNGC::Feature<ISaveFeature>();
    return save ? &save->Deliveries() : nullptr;
}

void Show(std::shared_ptr<Alert> alert) {
    if (auto* alerts = QNGC::Feature<AlertsFeature>())
        alerts->AddAlert(std::move(alert));
}

// For "a=1&code=ABC" this returns "ABC". The name must match from the start of the pair, so
// "mycode=ABC" is passed over. Only the first equals sign separates, so "code=A=B" returns "A=B".
std::string CodeOf(const std::string& query) {
    for (const std::string_view pair : engine::Split(query, '&'))
        if (pair.starts_with("code="))
            return std::string(pair.substr(pair.find('=') + 1));
    return {};
}

}  // namespace

void CodesState::Describe(engine::Archive& archive) {
    ModuleState::Describe(archive);
    archive("used_query", usedQuery);
    if (!archive.Reading())
        return;
    // The cached lists are only read, never written, so they disappear from the save once it is
    // written again.
    std::vector<engine::Json> codes;
    std::vector<std::string> ids;
    std::vector<int> uses;
    archive("cached_codes", codes)("cached_ids", ids)("cached_uses", uses);
    CachedCodes.clear();
    // The three lists belong together by index, and the codes decide the length. A missing id is
    // replaced by a random one, because it later serves as the code: with a shared id, two rewards
    // would count as the same use.
    for (std::size_t i = 0; i < codes.size(); ++i)
        CachedCodes.push_back({i < ids.size() ? ids[i] : engine::RandomKeys::Get().Identifier(),
                               i < uses.size() ? uses[i] : 0,
                               {codes[i]}});
}

bool CodesModule::IsRefusal(std::int64_t why) {
    constexpr std::int64_t tooSlow = 408, tooMany = 429, serverFault = 500;
    const bool isTooEarly = why == static_cast<std::int64_t>(FailCode::NotInitializedProperly);
    // Only a positive number below 500 can be a refusal. 408, 429, 503 and 0 all return false, so
    // a link that ended with one of them is asked for again.
    return why > 0 && why < serverFault && !isTooEarly && why != tooSlow && why != tooMany;
}

CodesModule::CodesModule(const State& client) : client(client) {
    state.isActive = true;
    // The receiver is connected only here, so the save feature must exist before this module does.
    // The reference lets a call that comes after the module's end return false instead of reaching
    // a dead object.
    if (Deliveries* list = DeviceList())
        list->SetReceiver(deliveryKind, [self = engine::Ref(this)](const Delivery& delivery) {
            return self && self->Receive(delivery);
        });
}

// The game's adapter comes last, and Receive applies a gift in this order.
std::vector<ICodesAdapter*> CodesModule::Adapters() const {
    std::vector<ICodesAdapter*> all = coreCodesAdapterList;
    if (gameCodesAdapter)
        all.push_back(gameCodesAdapter);
    return all;
}

void CodesModule::SetGameCodesAdapter(ICodesAdapter* adapter) {
    gameCodesAdapter = adapter;
    // False makes the check count as a start, so the reward of a link's code needn't wait for a
    // restart.
    CheckPendingBonusData(false);
}

void CodesModule::AddCoreCodesAdapter(ICodesAdapter* adapter) { coreCodesAdapterList.push_back(adapter); }
void CodesModule::RemoveCoreCodesAdapter(ICodesAdapter* adapter) { std::erase(coreCodesAdapterList, adapter); }

const BonusCodeValidator& CodesModule::Validator() {
    // Built at the first call with a copy of the patterns, so later changes to the configuration
    // don't reach it.
    if (!validator)
        validator = std::make_unique<BonusCodeValidator>(client.Configuration.PatternsConfig);
    return *validator;
}

// Returns how often the code was used so far, including uses whose reward still waits on this device.
int CodesModule::NextUse(const std::string& code) const {
    const auto had = appliedCodes.find(code);
    // Example: the code was applied twice, so this starts at 2. A waiting delivery with use 2
    // raises it to 3, while an old one with use 0 changes nothing.
    int next = had == appliedCodes.end() ? 0 : had->second;
    if (const Deliveries* list = DeviceList())
        for (const Delivery& delivery : list->All())
            if (const engine::JsonView gift(delivery.content);
                delivery.kind == deliveryKind && gift["code"].Text() == code)
                next = std::max(next, gift["use"].Int() + 1);
    return next;
}

// Request and Note must build the same id, because Receive looks up the delivery's id in
// waitForStart.
static std::string IdOf(const std::string& code, int use) { return code + " " + std::to_string(use); }

// NextUse and Receive read the content by these names, so a change here must be made there too.
void CodesModule::Note(const std::string& code, int use, const BonusCode& gift) {
    if (Deliveries* list = DeviceList())
        list->Note({.id = IdOf(code, use),
                    .kind = deliveryKind,
                    .time = TimeModule::ActualTime(),
                    .content = {{"code", code}, {"use", use}, {"gift", gift.Data}}});
}

void CodesModule::NoteCached() {
    if (state.CachedCodes.empty())
        return;
    // The list is emptied as it is taken over, so a second check can't note the same rewards
    // again.
    for (const CodesState::Cached& cached : std::exchange(state.CachedCodes, {}))
        Note(cached.id, cached.use, cached.code);
    onChanged.Raise();
}

// atStart: the game is starting, so every reward can be given now. onGift gets true if the reward must wait for the
// next start.
void CodesModule::Request(const std::string& code, bool atStart, foundation::Block<bool> onGift,
                          foundation::FailBlock onFail) {
    // Fixed before asking. Two quick requests for one code both send, for example, use 0; after
    // the first answer is noted, NextUse returns 1 and the second answer is dropped.
    const int use = NextUse(code);
    Servers::Get().Ask(
        remote::RequestRedeemCode{.deviceId = client.DeviceId, .code = code, .use = use},
        [this, code, use, atStart, onGift](const remote::CodeGift& gift) {
            const BonusCode bonus{gift.data};
            const bool waits = !atStart && std::ranges::any_of(Adapters(), [&](ICodesAdapter* adapter) {
                return adapter->RequiresRestart(bonus);
            });
            // Stored before the delivery is noted, so that Receive already finds the id. The set
            // isn't saved, so it is empty after a restart and the reward is no longer held back.
            if (waits)
                waitForStart.insert(IdOf(code, use));
            if (NextUse(code) == use)  // false if another request for the same use was answered first
                Note(code, use, bonus);
            onGift(waits);
        },
        std::move(onFail));
}

void CodesModule::TryRequestCode(const std::string& code, foundation::Block<> onSuccess, foundation::FailBlock onFail) {
    if (code.empty())
        return onFail(static_cast<std::int64_t>(FailCode::IncorrectPendingCode), "There is wrong requested code");
    // Without an adapter nobody could apply the reward, so the backend isn't asked and the use
    // isn't spent.
    if (Adapters().empty())
        return onFail(static_cast<std::int64_t>(FailCode::NotInitializedProperly),
                      "The game can't give the code's reward yet");
    Request(
        code, false,
        [onSuccess](bool waits) {
            // A reward that waits is a success as well: it is already noted, and the player only
            // has to restart.
            if (waits)
                Show(std::make_shared<BonusRestartAlert>());
            else if (Deliveries* list = DeviceList())
                list->HandOut();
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

engine::Task<> CodesModule::CheckPending(bool onResume) {
    constexpr double longestWait = 5;
    // Goes first, so that NextUse counts the old rewards before the link's code is requested.
    NoteCached();
    const std::string query = NativeAdapter::PendingQuery().value_or("");
    const std::string code = CodeOf(query);
    // The whole query is compared, not just the code, so another link with the same code is
    // requested again.
    if (!code.empty() && query != state.usedQuery) {
        // Shared, because the answer can come after the wait has ended, when this task's own
        // variables are gone.
        const auto answered = std::make_shared<bool>(false);
        Request(
            code, !onResume,
            [=, this](bool) {
                OnAnswered(query);
                *answered = true;
            },
            [=, this](std::int64_t why, const std::string&) {
                // After any other failure the query stays unused, and the next check tries it
                // again.
                if (IsRefusal(why))
                    OnAnswered(query);
                *answered = true;
            });
        const double begin = engine::Clock::Get().SinceBoot();
        co_await engine::Until([&] { return *answered || engine::Clock::Get().SinceBoot() - begin >= longestWait; });
        if (!*answered)  // a reward that arrives later is noted, and given with the next deliveries
            Logger::LogMessage("[ZELK.Codes] CheckPendingQuery Timeout");
    }
    // Runs with or without a link, so rewards noted earlier get their chance too.
    if (Deliveries* list = DeviceList())
        list->HandOut();
}

void CodesModule::OnAnswered(const std::string& query) {
    state.usedQuery = query;
    onChanged.Raise();
}

// False leaves the delivery for later, true means it is done. The game's own adapter must be there
// even if core adapters are, and one adapter that can't grant holds back the reward for all.
bool CodesModule::Receive(const Delivery& delivery) {
    if (!gameCodesAdapter || waitForStart.contains(delivery.id) ||
        !std::ranges::all_of(Adapters(), &ICodesAdapter::CanGrant))
        return false;
    const engine::JsonView content(delivery.content);
    const int use = content["use"].Int();
    // A code that is not in the map yet starts with 0 uses.
    int& uses = appliedCodes[content["code"].Text()];
    if (uses > use)  // the player's save already contains the reward
        return true;
    // Use numbers start at 0 and the map holds a count: after use 2 it holds 3, and a repeat of
    // use 2 ends at the check above.
    uses = use + 1;
    BonusData granted;
    for (ICodesAdapter* adapter : Adapters())
        granted = granted + adapter->ApplyCode({content["gift"].Tree()});
    // Gold and crystals can't be added up, so they are shown separately.
    if (received.Currency > 0 && received.IsHardCurrency != granted.IsHardCurrency)
        CodeActivated(std::exchange(received, {}));
    received = received + granted;
    // One task serves all rewards of a frame: 100 and 50 of the same currency appear as a single
    // alert for 150.
    if (!showing.Running())
        showing = tasks.Start(ShowReceived());
    return true;
}

engine::Task<> CodesModule::ShowReceived() {
    co_await engine::EndOfFrame();
    // Emptied while it is shown, so the next reward starts a new sum.
    CodeActivated(std::exchange(received, {}));
}

}  // namespace framework::zelk
