#pragma once

namespace tools {

// The first game that runs this founds a clan, and the next one joins it. Each greets the others and prints what it
// receives.
void TalkInClan();

}  // namespace tools
