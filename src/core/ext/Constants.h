#pragma once

namespace Modules::General::Constants {

// A colour for the text that follows.
struct TextColorTags {
    static constexpr const char* GRAY = "^C666666FF";
    static constexpr const char* GREEN = "^C64B804FF";
    static constexpr const char* BLUE = "^C0EB0EAFF";
    static constexpr const char* YELLOW = "^CFFFF00FF";
    static constexpr const char* LIGHT_GRAY = "^CBBBBBBFF";
    static constexpr const char* LIGHT_GREEN = "^C439A04AA";
    static constexpr const char* LIGHT_GRAY_SECOND_VERSION = "^C666666AA";
    static constexpr const char* LIGHT_BLUE_SECOND_VERSION = "^C0EB0EAAA";
    static constexpr const char* PERKS_DESK_GRAY = "^C5778A6FF";
    static constexpr const char* WHITE = "^CFFFFFFFF";
};

// Places in a localized text that are filled before it is shown.
struct LocalizationTags {
    static constexpr const char* LINE = "%tag_line%";
    static constexpr const char* COMMA = "%tag_comma%";
    static constexpr const char* USER = "%tag_user%";
    static constexpr const char* TARGET = "%tag_target%";
    static constexpr const char* TYPE = "%tag_type%";
    static constexpr const char* KEY = "%tag_key%";
    static constexpr const char* NUMBER = "%tag_number%";
    static constexpr const char* START_COLOR = "%tag_start_color%";
    static constexpr const char* END_COLOR = "%tag_end_color%";
};

}  // namespace Modules::General::Constants
