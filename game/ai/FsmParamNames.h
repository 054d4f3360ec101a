#pragma once

#include <string_view>

// The numbers that a graph gives to its states and conditions. Each of these says what they mean to it.
namespace game::FsmParamNames {

constexpr std::string_view M_Param = "M", N_Param = "N", K_Param = "K", O_Param = "O", E_Param = "E", S_Param = "S";
constexpr std::string_view X_Param = "X", Y_Param = "Y", Z_Param = "Z", A_Param = "A", P_Param = "P";
constexpr std::string_view SP_Param = "SP", PT_Param = "PT", T_Param = "T", DT_Param = "DT";

}  // namespace game::FsmParamNames
