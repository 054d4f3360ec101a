#include "services/join/Invitations.h"

#include <algorithm>
#include <functional>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/base/Error.h"
#include "engine/data/Files.h"
#include "engine/data/JsonText.h"
#include "engine/data/Log.h"
#include "engine/data/Records.h"
#include "engine/data/Secrets.h"
#include "engine/web/Web.h"

namespace services {

namespace {

using Kept = std::map<std::string, remote::Invitation>;  // by the services' address

std::filesystem::path File() {
    const std::filesystem::path secrets = engine::Secrets::Get().File();
    return secrets.empty() ? secrets : secrets.parent_path() / "invitations.json";
}

// A castle that was copied from other services may bring invitations, too (services::TakeCastles).
Kept ReadKept() {
    Kept kept;
    const auto read = [](const std::filesystem::path& file, const std::function<void()>& part) {
        try {
            part();
        } catch (const engine::Error&) {  // the message isn't logged, because it may quote a key
            engine::Log(engine::LogLevel::Warning, file.string() + " is damaged: paste your invitations again");
        }
    };
    for (const std::filesystem::path& file :
         {engine::Files::Get().Path(engine::Root::Data, "invitations.json"), File()}) {
        std::map<std::string, std::string> words;
        read(file, [&] {
            if (const std::optional<std::string> text = file.empty() ? std::nullopt : engine::Files::Read(file))
                engine::ReadRecord(engine::ParseJson(*text, file.string()), words, file.string());
        });
        for (const auto& [address, word] : words)
            read(file, [&] { kept[address] = remote::Invitation::Read(word); });
    }
    return kept;
}

// Older services had random hexadecimal marks. On the player's own computer, the services' address was their mark;
// anybody can guess such an address, so it only counts if a copied castle has brought it. A mark that two services
// claim is ignored.
std::string FormerMark(const Kept& kept, const std::string& mark) {
    const auto isFormer = [](const std::string& from, const std::string& mark) {
        return (!mark.empty() && mark.find_first_not_of("0123456789abcdef") == mark.npos) ||
               (from == "castle" && engine::Web::IsThisMachine(mark.substr(0, mark.rfind(':'))));
    };
    std::string found;
    for (const auto& [address, known] : kept)
        if (isFormer(address, known.mark) && MarkOf(address, known) == mark)
            found = known.mark;
    const bool isClaimed = std::ranges::any_of(kept, [&](const auto& other) {
        return other.second.mark == found && !other.second.seal.empty() && other.second.seal != mark;
    });
    return isClaimed ? std::string() : found;
}

}  // namespace

std::string MarkOf(const std::string& address, const remote::Invitation& invitation) {
    return invitation.seal.empty() ? address : invitation.seal;
}

std::optional<remote::Invitation> InvitationTo(const std::string& address, const std::string& word) {
    const Kept kept = ReadKept();
    const auto known = kept.find(address);
    const bool isHere = engine::Web::IsThisMachine(address.substr(0, address.rfind(':')));
    if (word.empty() && known == kept.end()) {
        if (isHere)
            return {};
        throw NoInvitation(address);
    }
    remote::Invitation invitation = word.empty() ? known->second : remote::Invitation::Read(word);
    if (invitation.seal.empty() && !isHere)
        throw engine::Error(
            "This invitation works only on the computer of the services. Ask the person who runs them at " + address +
            " for the line that they print with --bind.");
    invitation.mark = FormerMark(kept, MarkOf(address, invitation));
    return invitation;
}

void KeepInvitation(const std::string& address, remote::Invitation invitation, bool haveAnswered) {
    Kept kept = ReadKept();
    if (File().empty() || (!haveAnswered && kept.contains(address)))
        return;
    // The castle's own invitation stays in the castle's folder, because another castle may bring another one.
    kept.erase("castle");
    kept[address] = std::move(invitation);
    std::map<std::string, std::string> words;
    for (const auto& [place, one] : kept)
        words[place] = one.Word();
    engine::Files::TryReplace(File(), engine::WriteJson(engine::WriteRecord(words), true), engine::Readers::Owner);
}

engine::Error NoInvitation(const std::string& address) {
    return engine::Error("There is no invitation to " + address +
                         " yet. Paste the whole line that its services have printed.");
}

}  // namespace services
