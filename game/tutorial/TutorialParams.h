#pragma once

#include <string_view>

namespace game {

struct TutorialParams {
    static constexpr std::string_view Time = "time";
    static constexpr std::string_view NumberIndex = "index_number";
    static constexpr std::string_view TimeLock = "time_lock";
    static constexpr std::string_view Text = "text";
    static constexpr std::string_view Name = "name";
    static constexpr std::string_view IsEnableInput = "is_enable_input";
    static constexpr std::string_view SizeArea = "size_area";
    static constexpr std::string_view PositionAreaMapInput = "pos_area_map_input";
    static constexpr std::string_view XPos = "x_pos";
    static constexpr std::string_view CountTap = "count_tap";
    static constexpr std::string_view Position = "position";
    static constexpr std::string_view SpawnId = "spawn_id";
    static constexpr std::string_view Condition = "condition";
    static constexpr std::string_view IsShow = "is_show";
    static constexpr std::string_view IdObject = "id_object";
    static constexpr std::string_view IsChildren = "is_children";
    static constexpr std::string_view IsUsePointerDown = "is_pointer_down";
    static constexpr std::string_view IsPause = "is_pause";
    static constexpr std::string_view IsBlock = "is_block";
    static constexpr std::string_view IsNotBlockAllSelectButton = "is_not_block_all_select";
    static constexpr std::string_view IsBlink = "is_blink";
    static constexpr std::string_view IsMenuChest = "is_menu_chest";
    static constexpr std::string_view IsBlinkX100 = "is_blink_x100";
    static constexpr std::string_view IsDoubleTap = "is_double_tap";
    static constexpr std::string_view IsFast = "is_fast";
    static constexpr std::string_view IsEnableStart = "is_enable_start";
    static constexpr std::string_view IsEnableEnd = "is_enable_end";
    static constexpr std::string_view ArrowAngle = "arrow_angle";
    static constexpr std::string_view ArrowRadius = "arrow_radius";
    static constexpr std::string_view FlipArrow = "flip_arrow";
    static constexpr std::string_view FlipGuy = "flip_guy";
    static constexpr std::string_view GuyPosition = "guy_pos";
    static constexpr std::string_view PositionArea = "pos_area";
    static constexpr std::string_view PositionAreaOffset = "pos_area_offset";
    static constexpr std::string_view ScaleArea = "scale_area";
    static constexpr std::string_view SizeText = "size_text";
    static constexpr std::string_view SubText = "sub_text";
    static constexpr std::string_view IsCreateArea = "is_create_area";
    static constexpr std::string_view IsCreateArrow = "is_create_arrow";
    static constexpr std::string_view SubTextOffset = "sub_text_offset";
    static constexpr std::string_view GuyScale = "guy_scale";
    static constexpr std::string_view SpriteArea = "sprite_area";
    static constexpr std::string_view IsDarker = "is_darker";
    static constexpr std::string_view ShowSkip = "show_tutorial_skip";
    static constexpr std::string_view SkipButtonPos = "tutorial_skip_button_pos";
};

}  // namespace game
