#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/web/WebRequest.h"
#include "remote/Form.h"

namespace remote {

// Reads the fields of a request as they arrive, from anybody. Throws a Refusal for what does not fit, is too long or
// has a wrong signature.
class FormReader : public Form {
public:
    using PlayerKeys = std::function<std::string(const std::string& id)>;

    FormReader(const Service& service, const std::vector<engine::WebField>& fields, PlayerKeys playerKeys);

    // describe: the command's own. It runs twice, because a signature may stand before what it signs.
    void Read(std::string_view path, const std::function<void(Form& form)>& describe);
    const std::string& Prover() const { return signer; }  // the player who has sent it; empty: anybody may have

    void File(std::string_view name, std::string& bytes, const std::string& fileName, const char* type) override;
    void Own(std::string_view) override {}
    void Free(const engine::Json&) override {}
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
    std::string Sent(std::string_view name) const;  // empty when it was not
    bool HasBelow(const std::string& name) const;

    Fields fields;       // by name, so that members stand together
    const bool isPlain;  // no name came twice
    const PlayerKeys playerKeys;
    std::map<std::string, std::vector<std::string>, std::less<>> keysOf;  // of each map that was entered
};

}  // namespace remote
