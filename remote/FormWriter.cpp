/*
 * Collects a command's values as a flat list of fields, in the order in which Describe names them.
 * Write first runs Describe, then adds the service's own facts and the order's number, and last
 * the proof if the command named a Player. The proof has to come last because it covers the fields
 * that are in the list when it is computed.
 */
#include "remote/FormWriter.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Text.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"
#include "engine/data/RandomKeys.h"
#include "remote/Service.h"

namespace remote {

std::vector<engine::WebField> FormWriter::Write(std::string_view path, const std::function<void(Form& form)>& describe,
                                                const std::string& order) {
    fields.clear();
    describe(*this);
    SenderFacts(service.own);
    if (!order.empty())
        fields.push_back({"order_id", order});
    if (!signer.empty()) {
        const std::string now = std::to_string(time);
        fields.push_back({std::string(proofName), now + "-" + ProofOf(ByName(fields), path, now, playerKey)});
    }
    return std::move(fields);
}

void FormWriter::File(std::string_view name, std::string& bytes, const std::string& fileName, const char* type) {
    fields.push_back({std::string(name), bytes, type, fileName});
}

void FormWriter::SenderFacts(std::string_view names) {
    // A fact is left out if it is unknown, empty or already in the list, so a name that both the
    // command and service.own ask for is sent once.
    for (const std::string_view name : engine::Split(names, ' '))
        if (const auto fact = own.find(name); fact != own.end() && !fact->second.empty() &&
                                              std::ranges::find(fields, name, &engine::WebField::name) == fields.end())
            fields.push_back({fact->first, fact->second});
}

void FormWriter::ExtraFields(const engine::Json& all) {
    const auto add = [this](std::string name, const engine::Json& value) {
        fields.push_back(
            {std::move(name), value.is_structured() ? engine::WriteJson(value) : engine::JsonView(value).Text()});
    };
    for (const auto& [name, value] : all.items()) {
        // An array becomes one field per element, so "ids" with two elements gives ids[0] and
        // ids[1], and an empty array gives nothing. Objects are sent whole as JSON text.
        if (!value.is_array())
            add(name, value);
        for (std::size_t i = 0; value.is_array() && i < value.size(); ++i)
            add(name + "[" + std::to_string(i) + "]", value[i]);
    }
}

void FormWriter::Tree(engine::Json& value) {
    if (!value.is_null())
        Add(engine::WriteJson(value));
}

void FormWriter::Signature(const std::string& text) {
    constexpr int digits = 6;
    const std::string rand = engine::RandomKeys::Get().Hex(digits);
    // The reader computes the key again from this field, so it must carry the same text that Key
    // gets below.
    fields.push_back({"rand_key", rand});
    fields.push_back({"key", Key(text, rand, signer.empty() ? std::string() : playerKey)});
}

}  // namespace remote
