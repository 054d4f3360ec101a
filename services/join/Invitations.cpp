#include "services/join/Invitations.h"

#include <map>
#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"
#include "engine/data/Secrets.h"

namespace services {

std::optional<remote::Invitation> InvitationTo(const std::string& address, const std::string& word) {
    const std::filesystem::path file = engine::Secrets::Get().File().parent_path() / "invitations.json";
    std::map<std::string, std::string> words;  // by address
    try {
        if (const std::optional<std::string> text = engine::Files::Read(file))
            engine::ReadRecord(engine::ParseJson(*text, file.string()), words, file.string());
    } catch (const engine::Error&) {  // what it says may quote a key
        engine::Log(engine::LogLevel::Warning, file.string() + " is damaged: paste the invitations in it again");
    }
    if (!word.empty()) {
        remote::Invitation invitation = remote::Invitation::Read(word);
        if (std::exchange(words[address], word) != word)
            engine::Files::TryReplace(file, engine::WriteJson(engine::WriteRecord(words), true),
                                      engine::Readers::Owner);
        return invitation;
    }
    if (const auto known = words.find(address); known != words.end())
        return remote::Invitation::Read(known->second);
    if (address.starts_with("127.") || address.starts_with("localhost:"))
        return {};
    throw NoInvitation(address);
}

engine::Error NoInvitation(const std::string& address) {
    return engine::Error("There is no invitation to " + address +
                         " yet. Paste the whole line that its services have printed for whoever joins.");
}

}  // namespace services
