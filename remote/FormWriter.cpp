#include "remote/FormWriter.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/base/Text.h"
#include "engine/data/JsonText.h"
#include "engine/data/JsonView.h"
#include "engine/data/Keys.h"
#include "remote/Service.h"

namespace remote {

std::vector<engine::WebField> FormWriter::Write(const std::function<void(Form& form)>& describe) {
    fields.clear();
    describe(*this);
    Own(service.own);
    return std::move(fields);
}

void FormWriter::File(std::string_view name, std::string& bytes, const std::string& fileName, const char* type) {
    fields.push_back({std::string(name), bytes, type, fileName});
}

void FormWriter::Own(std::string_view names) {
    for (const std::string_view name : engine::Split(names, ' '))
        if (const auto fact = own.find(name); fact != own.end() && !fact->second.empty() &&
                                              std::ranges::find(fields, name, &engine::WebField::name) == fields.end())
            fields.push_back({fact->first, fact->second});
}

void FormWriter::Free(const engine::Json& all) {
    const auto add = [this](std::string name, const engine::Json& value) {
        fields.push_back(
            {std::move(name), value.is_structured() ? engine::WriteJson(value) : engine::JsonView(value).Text()});
    };
    for (const auto& [name, value] : all.items()) {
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

static std::string Drawn() {
    constexpr int digits = 6;
    return engine::Keys::Get().Hex(digits);
}

void FormWriter::Signature(const std::string& text) {
    const std::string rand = Drawn();
    fields.push_back({"rand_key", rand});
    fields.push_back({"key", Key(text, rand, signer.empty() ? std::string() : playerKey)});
}

void FormWriter::Proof(const std::string& text) {
    const std::string rand = Drawn();
    fields.push_back({"proof", rand + "-" + Key(text, rand, playerKey)});
}

}  // namespace remote
