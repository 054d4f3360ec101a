#pragma once

#include <map>
#include <string>
#include <string_view>

// Parameters that a graph can set. Their meaning depends on the state or condition that reads them.
namespace game::FsmParamNames {

constexpr std::string_view M_Param = "M", N_Param = "N", K_Param = "K", O_Param = "O", E_Param = "E", S_Param = "S";
constexpr std::string_view X_Param = "X", Y_Param = "Y", Z_Param = "Z", A_Param = "A", P_Param = "P";
constexpr std::string_view SP_Param = "SP", PT_Param = "PT", T_Param = "T", DT_Param = "DT";

inline float Read(const std::map<std::string, float>& params, std::string_view name) {
    const auto found = params.find(std::string(name));
    return found == params.end() ? 0 : found->second;
}

}  // namespace game::FsmParamNames
