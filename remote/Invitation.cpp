#include "remote/Invitation.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/base/Singles.h"
#include "engine/data/Base64.h"
#include "engine/data/JsonText.h"
#include "engine/data/Md5.h"
#include "engine/data/Records.h"
#include "engine/web/Web.h"

namespace remote {

static constexpr std::size_t checksumLength = 4;

// Returns the invitation as one word. It has no + and /, which would need quoting in some places, and no = at the end,
// which people might not copy.
std::string Invitation::Word() const {
    const std::string text = engine::WriteJson(engine::WriteRecord(*this));
    std::string word = engine::ToBase64(engine::Md5(text).substr(0, checksumLength) + text);
    std::ranges::replace(word, '+', '-');
    std::ranges::replace(word, '/', '_');
    return word.substr(0, word.find('='));
}

Invitation Invitation::Read(const std::string& word) {
    std::string padded = word + std::string((4 - word.size() % 4) % 4, '=');
    std::ranges::replace(padded, '-', '+');
    std::ranges::replace(padded, '_', '/');
    const std::string bytes = engine::FromBase64(padded).value_or("");
    const std::string text = bytes.substr(std::min(checksumLength, bytes.size()));
    if (bytes.empty() || engine::Md5(text).substr(0, checksumLength) != bytes.substr(0, checksumLength))
        throw engine::Error("this invitation is incomplete: paste the whole line that the services have printed");
    Invitation invitation;
    engine::ReadRecord(engine::ParseJson(text, "the invitation"), invitation, "the invitation");
    std::erase_if(invitation.keys, [](const auto& key) { return std::ranges::find(names, key.first) == names.end(); });
    return invitation;
}

OwnInvitation& OwnInvitation::Get() { return engine::Singles::Now().Of<OwnInvitation>(); }

std::string OwnInvitation::LineFor(const std::string& playerId) const {
    if (invitation.seal.empty() || engine::Web::IsThisMachine(address.substr(0, address.rfind(':'))))
        return {};
    Invitation next = invitation;
    next.inviter = playerId;
    return "./run --services " + address + " --invitation " + next.Word();
}

}  // namespace remote
