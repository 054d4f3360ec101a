#pragma once

namespace tools {

// Who comes first founds a clan, the next one joins it. Each greets the others; what is heard of them is printed.
void TalkInClan();

}  // namespace tools
