/*
 * Declares the writing side of a Form, which turns a command into the fields of a web request.
 * Values are added under the current place in the text forms that FormReader reads back. FieldsOf
 * does the whole job for one command with a writer that lives only for that call.
 */
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/web/WebRequest.h"
#include "remote/Form.h"

namespace remote {

using OwnFacts = std::map<std::string, std::string, std::less<>>;

// Throws a Refusal if the command lacks a required value.
class FormWriter : public Form {
public:
    // time: Unix seconds by the service's clock.
    FormWriter(const Service& service, const OwnFacts& own, std::string playerKey, std::int64_t time)
        : Form(service), own(own), playerKey(std::move(playerKey)), time(time) {}

    // describe: calls the command's Describe. order: the command's number, if it may be carried out only once
    // (Order.h).
    std::vector<engine::WebField> Write(std::string_view path, const std::function<void(Form& form)>& describe,
                                        const std::string& order = {});

    // Set while Write runs Describe, and empty if the command names no Player.
    const std::string& Prover() const { return signer; }

    void File(std::string_view name, std::string& bytes, const std::string& fileName, const char* type) override;
    void SenderFacts(std::string_view names) override;
    void ExtraFields(const engine::Json& fields) override;
    void Value(bool& value) override { Add(value ? "1" : "0"); }
    void Value(std::int64_t& value) override { Add(std::to_string(value)); }
    // Plain keeps 15 significant digits at most, so 0.1 is sent as "0.1" and 2.0 as "2".
    void Value(double& value) override { Add(Plain(value)); }
    void Value(std::string& value) override { Add(value); }
    void Tree(engine::Json& value) override;

private:
    void Signature(const std::string& text) override;
    void Add(std::string value) { fields.push_back({std::string(Here()), std::move(value)}); }

    // Only a reference, so the map must outlive the writer.
    const OwnFacts& own;
    const std::string playerKey;
    const std::int64_t time;
    std::vector<engine::WebField> fields;
};

// Takes the command by value, because Describe needs an object that it may change, and the
// caller's stays as it was. The default for own lasts until the caller's full expression ends,
// which is longer than the writer needs it.
template <class C>
std::vector<engine::WebField> FieldsOf(C command, const std::string& playerKey, std::int64_t time,
                                       const std::string& order = {}, const OwnFacts& own = {}) {
    return FormWriter(C::service, own, playerKey, time)
        .Write(
            C::path, [&](Form& form) { command.Describe(form); }, order);
}

}  // namespace remote
