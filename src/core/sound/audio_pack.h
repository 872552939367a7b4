#pragma once

#include "engine/assets/assets.h"
#include "engine/reflection/record.h"
#include "engine/sound/audio_clip.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <vector>

// The sounds that the whole game shares. Scenes and steps name them.
enum class CommonSounds {
    main_menu_env = 0,
    click_menu = 1,
    hint = 2,
    hint_open = 4,
    guidance = 5,
    zoom_in_zz = 6,
    zoom_out_zz = 7,
    holist_sfx = 8,
    win_ho = 9,
    start_mmg = 10,
    take_item_from_inv = 11,
    go_now = 12,
    inventory_lock_open = 13,
    inventory_lock_close = 14,
    inv_slide_open = 15,
    inv_slide_close = 16,
    inv_next_stuff = 17,
    skip_mg = 18,
    get_inv_sfx = 19,
    ho_drag_start = 20,
    hide_sfx = 21,
    paperzoom = 22,
    paperzoom_out = 23,
    map_open = 24,
    map_close = 25,
    achievement_show = 26,
    achievement_hide = 27,
    gives_object = 28,
    global_task = 29,
    puzzle_slot_change_number = 30,
    wrong_apply = 31,
    win_mg = 32,
    main_menu_music = 33,
    notes_pages_turn = 34,
    read_get_open = 35,
    read_get_close = 36,
    zoom_in = 37,
    zoom_out = 38,
    reset_mg = 39,
    clk_collect = 40,
    flashback_click = 41,
    logo_animation = 42
};
BOOST_DESCRIBE_ENUM(CommonSounds, main_menu_env, click_menu, hint, hint_open, guidance, zoom_in_zz, zoom_out_zz,
                    holist_sfx, win_ho, start_mmg, take_item_from_inv, go_now, inventory_lock_open,
                    inventory_lock_close, inv_slide_open, inv_slide_close, inv_next_stuff, skip_mg, get_inv_sfx,
                    ho_drag_start, hide_sfx, paperzoom, paperzoom_out, map_open, map_close, achievement_show,
                    achievement_hide, gives_object, global_task, puzzle_slot_change_number, wrong_apply, win_mg,
                    main_menu_music, notes_pages_turn, read_get_open, read_get_close, zoom_in, zoom_out, reset_mg,
                    clk_collect, flashback_click, logo_animation)

struct AudioInfo {
    CommonSounds key = CommonSounds::main_menu_env;
    Asset<AudioClip> clip;
};
BOOST_DESCRIBE_STRUCT(AudioInfo, (), (key, clip))

class AudioPack final : public Record {
    BOOST_DESCRIBE_CLASS(AudioPack, (), (audioInfos), (), ())

public:
    std::vector<AudioInfo> audioInfos;
};
