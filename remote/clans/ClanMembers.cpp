#include "remote/clans/ClanMembers.h"

namespace remote {

void IncomingPlayers::Describe(engine::Archive& archive) {
    if (!archive.Enter("incoming"))
        // Without this check, a wrong answer would delete all known requests to join.
        archive.Fail("expected \"incoming\"");
    archive.Any(players);
    archive.Leave();
}

}  // namespace remote
