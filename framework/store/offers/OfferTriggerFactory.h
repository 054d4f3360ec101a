#pragma once

#include <memory>
#include <vector>

#include "engine/base/Json.h"

namespace framework {
class OfferTrigger;

// Creates triggers from data. For a kind of trigger that it doesn't know, it returns null, and the next factory is
// asked.
class IOfferTriggerFactory {
public:
    virtual ~IOfferTriggerFactory() = default;
    virtual int Priority() const = 0;  // the highest is asked first
    virtual std::unique_ptr<OfferTrigger> CreateTrigger(const engine::Json& triggerData) = 0;
};

class DefaultOfferTriggerFactory : public IOfferTriggerFactory {
public:
    explicit DefaultOfferTriggerFactory(IOfferTriggerFactory& rootFactory) : rootFactory(rootFactory) {}

    int Priority() const override { return 100; }
    std::unique_ptr<OfferTrigger> CreateTrigger(const engine::Json& triggerData) override;

private:
    IOfferTriggerFactory& rootFactory;
};

class OfferTriggerFactory : public IOfferTriggerFactory {
public:
    explicit OfferTriggerFactory(std::vector<IOfferTriggerFactory*> factories = {});

    int Priority() const override { return 0; }
    std::unique_ptr<OfferTrigger> CreateTrigger(const engine::Json& triggerData) override;

private:
    std::unique_ptr<DefaultOfferTriggerFactory> own;
    std::vector<IOfferTriggerFactory*> factories;
};

}  // namespace framework
