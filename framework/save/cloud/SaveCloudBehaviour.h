#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "foundation/Block.h"
#include "framework/save/format/Save.h"

namespace framework {

// Waits for a save that the phone itself brings, by name. It ends with the answer.
class SaveCloudBehaviour : public engine::Component {
public:
    foundation::Block<const EncodedSave&> saveBlock;
    foundation::Block<> failBlock;

    void OnSaveLoaded(const std::string& cloudSave);
    void OnLoadFailed();
};

}  // namespace framework
