/*
 * Offers network identifiers through one interface with two sources. SkAdNetworkConfiguration
 * returns the list it stores, while SkAdNetworkXmlFile extracts the list from its text, so callers
 * needn't know which kind of record they have.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/assets/Record.h"

namespace framework {

class ISkAdNetworkProvider {
public:
    virtual ~ISkAdNetworkProvider() = default;
    virtual std::vector<std::string> Identifiers() const = 0;
};

class SkAdNetworkConfiguration : public engine::Record, public ISkAdNetworkProvider {
public:
    void Describe(engine::Archive& archive) override;
    std::vector<std::string> Identifiers() const override { return identifiers; }

    std::vector<std::string> identifiers;
};

class SkAdNetworkXmlFile : public engine::Record, public ISkAdNetworkProvider {
public:
    void Describe(engine::Archive& archive) override;
    std::vector<std::string> Identifiers() const override;  // empty if the file is damaged

    std::string textAsset;
};

}  // namespace framework
