#include "remote/Form.h"

#include <array>
#include <charconv>

#include "engine/data/Md5.h"
#include "engine/data/Secrets.h"
#include "engine/web/RequestKey.h"
#include "engine/web/WebRequest.h"
#include "remote/Refusal.h"
#include "remote/Service.h"

namespace remote {

bool Form::Enter(std::string_view name) {
    places.push_back({Inner(name)});
    return true;
}

void Form::Leave() { places.pop_back(); }

std::size_t Form::Keys(std::size_t now) {
    places.back().isMap = true;
    return now;
}

void Form::Item(std::size_t index, std::string& key) {
    places.push_back({Inner(places.back().isMap ? key : std::to_string(index))});
}

std::string Form::Inner(std::string_view name) const {
    return places.empty() ? std::string(name) : places.back().name + "[" + std::string(name) + "]";
}

std::string Form::Plain(double number) {
    constexpr int digits = 15;
    std::array<char, 32> text;
    return {text.data(), std::to_chars(text.begin(), text.end(), number, std::chars_format::general, digits).ptr};
}

Form::Fields Form::ByName(const std::vector<engine::WebField>& sent) {
    Fields fields;
    for (const engine::WebField& field : sent)
        fields[field.name] = field.value;
    return fields;
}

std::string Form::Key(const std::string& text, const std::string& rand, const std::string& playerKey) const {
    return RequestKey(service.order, text, rand, playerKey + engine::Secrets::Get().Of(service.name));
}

// Hashes everything that is sent, together with the player's key. Each part follows its length, so that two different
// commands never have the same text. The key is hashed twice, as in an HMAC: with a single hash, others could compute a
// valid value for a longer text.
std::string Form::ProofOf(const Fields& fields, std::string_view path, std::string_view time,
                          const std::string& key) const {
    std::string all;
    const auto add = [&all](std::string_view part) {
        all.append(std::to_string(part.size())).append(":").append(part);
    };
    for (const std::string_view part : {std::string_view(service.name), path, time})
        add(part);
    for (const auto& [name, value] : fields)
        if (name != proofName) {
            add(name);
            add(value);
        }
    return engine::Md5(key + engine::Md5(key + all));
}

void Form::Prove(const Player& player) {
    if (whole)
        Signed(player);
}

std::string Form::Signed(const Player& player) {
    signer = player.id;
    return Signed(player.id);
}

std::string Form::Signed(const std::string& text) {
    Need(text);
    return text;
}

void Form::Demand(bool holds, const char* why) const {
    if (whole && !holds)
        throw Refusal{-1, why};
}

}  // namespace remote
