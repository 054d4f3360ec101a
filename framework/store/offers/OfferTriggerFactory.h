#pragma once

#include <memory>
#include <vector>

#include "engine/base/Json.h"

namespace framework {
class OfferTrigger;

// Makes triggers from data. Who does not know a kind gives none: the next one is asked.
class IOfferTriggerFactory {
public:
    virtual ~IOfferTriggerFactory() = default;
    virtual int Priority() const = 0;  // the highest is asked first
    virtual std::unique_ptr<OfferTrigger> CreateTrigger(const engine::Json& triggerData) = 0;
};

// Knows the kinds that have to do with time, and those made of others.
class DefaultOfferTriggerFactory : public IOfferTriggerFactory {
public:
    explicit DefaultOfferTriggerFactory(IOfferTriggerFactory& rootFactory) : rootFactory(rootFactory) {}

    int Priority() const override { return 100; }
    std::unique_ptr<OfferTrigger> CreateTrigger(const engine::Json& triggerData) override;

private:
    IOfferTriggerFactory& rootFactory;  // makes the inner ones
};

// Asks all factories in turn: the default one is always among them.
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
