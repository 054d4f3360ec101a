#pragma once

namespace tools {

void PackPages();  // packs all shipped pictures into their texture pages, so that players needn't wait for it

}  // namespace tools
