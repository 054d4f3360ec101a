#include "framework/save/cloud/SaveCloudBehaviour.h"

#include "engine/objects/Instantiate.h"

namespace framework {

void SaveCloudBehaviour::OnSaveLoaded(const std::string& cloudSave) {
    saveBlock(EncodedSave{cloudSave});
    engine::Destroy(Owner());
}

void SaveCloudBehaviour::OnLoadFailed() {
    failBlock();
    engine::Destroy(Owner());
}

}  // namespace framework
