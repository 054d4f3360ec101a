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

// Reads the ids from a property list, in which form the networks provide them.
class SkAdNetworkXmlFile : public engine::Record, public ISkAdNetworkProvider {
public:
    void Describe(engine::Archive& archive) override;
    std::vector<std::string> Identifiers() const override;  // in the order of the file; empty if the file is damaged

    std::string textAsset;
};

}  // namespace framework
