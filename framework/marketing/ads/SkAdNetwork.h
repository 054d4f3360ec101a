#pragma once

#include <string>
#include <vector>

#include "engine/assets/Record.h"

namespace framework {

// The advertising networks that the application declares to the phone, by their ids.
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

// The identifiers stand in a property list, as the networks hand them out.
class SkAdNetworkXmlFile : public engine::Record, public ISkAdNetworkProvider {
public:
    void Describe(engine::Archive& archive) override;
    std::vector<std::string> Identifiers() const override;  // in the order of the file; of a damaged one none

    std::string textAsset;  // the list itself
};

}  // namespace framework
