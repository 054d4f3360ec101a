#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/web/WebRequest.h"
#include "remote/Form.h"

namespace remote {

// Reads requests that may come from anybody. Throws a Refusal if a value is invalid or too long, or if a signature is
// wrong.
class FormReader : public Form {
public:
    using PlayerKeys = std::function<std::string(const std::string& id)>;

    FormReader(const Service& service, const std::vector<engine::WebField>& fields, PlayerKeys playerKeys);

    // describe: calls the command's Describe. It runs twice, because a signature may come before the values that it
    // signs.
    void Read(std::string_view path, const std::function<void(Form& form)>& describe);
    // The player who has proved that he sent the request; empty if nobody has.
    const std::string& Prover() const { return signer; }

    void File(std::string_view name, std::string& bytes, const std::string& fileName, const char* type) override;
    void SenderFacts(std::string_view) override {}
    void ExtraFields(const engine::Json&) override {}
    bool Reading() const override { return true; }
    bool Enter(std::string_view name) override;
    bool Filled(bool) override { return true; }
    std::size_t Items(std::size_t now) override;
    std::size_t Keys(std::size_t now) override;
    void Item(std::size_t index, std::string& key) override;
    void Value(bool& value) override;
    void Value(std::int64_t& value) override;
    void Value(double& value) override;
    void Value(std::string& value) override;
    void Tree(engine::Json& value) override;
    [[noreturn]] void Fail(const std::string& why) const override;

private:
    void Signature(const std::string& text) override;
    void CheckProof(std::string_view path) const;
    std::string Sent(std::string_view name) const;
    bool HasBelow(const std::string& name) const;

    Fields fields;  // sorted by name, so that the fields of one object are together
    const bool hasUniqueNames;
    const PlayerKeys playerKeys;
    std::map<std::string, std::vector<std::string>, std::less<>> keysOf;
};

}  // namespace remote
