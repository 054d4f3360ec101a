#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "foundation/Block.h"
#include "framework/save/format/Save.h"

namespace framework {

// Receives a save that the phone itself loads, and then destroys its own object. No code uses this class.
class SaveCloudBehaviour : public engine::Component {
public:
    foundation::Block<const EncodedSave&> saveBlock;
    foundation::Block<> failBlock;

    void OnSaveLoaded(const std::string& cloudSave);
    void OnLoadFailed();
};

}  // namespace framework
