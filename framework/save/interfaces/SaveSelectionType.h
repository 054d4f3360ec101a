#pragma once

namespace framework {

enum class SaveSelectionType { None, LocalIsNewer, UserSelectedLocal, UserSelectedService, ServiceIsNewer };

inline bool IsFromService(SaveSelectionType type) {
    return type == SaveSelectionType::UserSelectedService || type == SaveSelectionType::ServiceIsNewer;
}
inline bool IsUserSelection(SaveSelectionType type) {
    return type == SaveSelectionType::UserSelectedLocal || type == SaveSelectionType::UserSelectedService;
}

}  // namespace framework
