#include "remote/clans/ClanMembers.h"

namespace remote {

void IncomingPlayers::Describe(engine::Archive& archive) {
    if (!archive.Enter("incoming"))
        archive.Fail("expected \"incoming\"");  // else all who ask would be forgotten
    archive.Any(players);
    archive.Leave();
}

}  // namespace remote
