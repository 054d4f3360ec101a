#pragma once

#include <cstdint>

namespace game {
class ChestData;
}

// Players who are away are told when the first of their chests is ready.
namespace game::ChestReminder {

void Await(int chest, std::int64_t end, const ChestData& look);
void Forget(int chest);  // it was opened
void AskPermission();    // to tell him: the phone asks once

}  // namespace game::ChestReminder
