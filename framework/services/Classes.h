#pragma once

namespace framework {

void RegisterServices();  // the features that data may configure

}  // namespace framework
