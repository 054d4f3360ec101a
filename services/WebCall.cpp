#include "services/WebCall.h"

#include <algorithm>
#include <charconv>

namespace services {

namespace {

std::string Unescaped(std::string_view text) {
    std::string plain;
    for (std::size_t i = 0; i < text.size(); ++i) {
        unsigned byte = 0;
        if (text[i] == '+') {
            plain += ' ';
        } else if (text[i] == '%' && i + 2 < text.size() &&
                   std::from_chars(&text[i + 1], &text[i + 1] + 2, byte, 16).ptr == &text[i + 1] + 2) {
            plain += static_cast<char>(byte);
            i += 2;
        } else {
            plain += text[i];
        }
    }
    return plain;
}

}  // namespace

std::string WebCall::operator[](std::string_view field) const {
    for (const engine::WebField& sent : fields)
        if (sent.name == field)
            return sent.value;
    return {};
}

std::vector<engine::WebField> ReadForm(std::string_view form, std::size_t most) {
    std::vector<engine::WebField> fields;
    while (!form.empty() && fields.size() < most) {
        const std::string_view pair = form.substr(0, form.find('&'));
        form.remove_prefix(std::min(form.size(), pair.size() + 1));
        const std::size_t equals = std::min(pair.size(), pair.find('='));
        if (!pair.empty())
            fields.push_back(
                {Unescaped(pair.substr(0, equals)), Unescaped(pair.substr(std::min(pair.size(), equals + 1)))});
    }
    return fields;
}

WebCall ReadAddress(std::string_view root, std::string_view address) {
    const auto behind = [](std::string_view front, std::string_view whole) {
        return whole.substr(std::min(whole.size(), front.size() + 1));
    };
    const std::string_view place = address.substr(0, address.find('?'));
    const std::string_view name = place.substr(0, place.find('/'));
    return {.service = std::string(name),
            .path = std::string(behind(name, place)),
            .base = std::string(root).append(name),
            .fields = ReadForm(behind(place, address))};
}

}  // namespace services
