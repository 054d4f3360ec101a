/*
 * Turns JSON data into triggers. OfferTriggerFactory asks its factories in order of priority until
 * one returns a trigger. The default factory knows the built-in kinds and sends the inner triggers
 * of a composite back to the root factory, so kinds defined by a game can be nested too. An
 * exception from a factory ends the search and reaches the caller.
 */
#include "framework/store/offers/OfferTriggerFactory.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <utility>

#include "engine/base/Error.h"
#include "engine/data/JsonView.h"
#include "engine/language/Times.h"
#include "framework/store/offers/TimeOfferTriggers.h"

namespace framework {

using engine::JsonView;

namespace {

// Tells a missing date from a wrong one: an empty text gives no value, while a text that can't be
// parsed throws.
std::optional<std::int64_t> ReadDate(const JsonView& from) {  // a date without a time zone is in the device's time zone
    const std::string text = from.Text();
    if (text.empty())
        return {};
    const std::optional<std::int64_t> time = engine::ParseTime(text);
    if (!time)
        throw engine::Error("expected a date such as 2024-03-09T14:05Z, found \"" + text + "\"");
    return time;
}

}  // namespace

std::unique_ptr<OfferTrigger> DefaultOfferTriggerFactory::CreateTrigger(const engine::Json& triggerData) {
    const JsonView from(triggerData);
    switch (static_cast<OfferTriggerType>(from["type"].Int())) {
        case OfferTriggerType::Seasonal: {
            const auto start = ReadDate(from["start_date_time"]), end = ReadDate(from["end_date_time"]);
            // A season needs both dates; with one of them missing no trigger is created.
            return start && end ? std::make_unique<SeasonalOfferTrigger>(*start, *end) : nullptr;
        }
        case OfferTriggerType::OfflineTime:
            return std::make_unique<OfflineTimeOfferTrigger>(from["offline_time"].Long());
        case OfferTriggerType::TotalTime:
            return std::make_unique<TotalTimeOfferTrigger>(from["total_time"].Long());
        case OfferTriggerType::Composite: {
            if (!from["inner"].IsArray())
                return nullptr;
            std::vector<std::unique_ptr<OfferTrigger>> inner;
            // Inner triggers that no factory knows are left out, and the composite is made from
            // the rest: three entries with one unknown give a composite of two.
            for (const auto& [name, data] : from["inner"].Items())
                if (auto trigger = rootFactory.CreateTrigger(data.Tree()))
                    inner.push_back(std::move(trigger));
            return std::make_unique<CompositeOfferTrigger>(std::move(inner));
        }
        // Kinds from Custom on end here, and null lets the next factory try.
        default:
            return nullptr;
    }
}

OfferTriggerFactory::OfferTriggerFactory(std::vector<IOfferTriggerFactory*> given) : factories(std::move(given)) {
    // Null entries must go first, since sorting and CreateTrigger dereference the pointers. The
    // given factories aren't owned and must outlive this object.
    std::erase(factories, nullptr);
    const bool hasDefault = std::any_of(factories.begin(), factories.end(), [](const IOfferTriggerFactory* factory) {
        return dynamic_cast<const DefaultOfferTriggerFactory*>(factory);
    });
    if (!hasDefault) {
        // The default factory keeps a reference to this object as its root, so this object must
        // stay at its address.
        own = std::make_unique<DefaultOfferTriggerFactory>(*this);
        factories.push_back(own.get());
    }
    // Highest priority first: a factory with 200 can override the built-in kinds of the default
    // one, which has 100, and one with 50 only gets what that one declines. The order among equal
    // priorities is unspecified.
    std::sort(factories.begin(), factories.end(),
              [](const auto* one, const auto* other) { return one->Priority() > other->Priority(); });
}

std::unique_ptr<OfferTrigger> OfferTriggerFactory::CreateTrigger(const engine::Json& triggerData) {
    for (IOfferTriggerFactory* factory : factories)
        if (auto trigger = factory->CreateTrigger(triggerData))
            return trigger;
    return nullptr;
}

}  // namespace framework
