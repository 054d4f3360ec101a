#pragma once

namespace framework {

// How the device's save and another one were weighed.
enum class SaveSelectionType { None, LocalIsNewer, UserSelectedLocal, UserSelectedService };

inline bool IsUserSelection(SaveSelectionType type) {
    return type == SaveSelectionType::UserSelectedLocal || type == SaveSelectionType::UserSelectedService;
}

}  // namespace framework
