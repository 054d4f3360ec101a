#pragma once

namespace framework {

void RegisterClanChat();

}  // namespace framework
