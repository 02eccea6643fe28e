"""Small icons that lists, toasts and cells name: each a picture of the icon collection in the colour of its matter."""
from draw import COLOURS, Frame, emblem
from goods import GOODS, good

SMALL = '''
    commonIcon_building_build   crane                gold
    commonIcon_researchIcon     microscope           blue
    commonIcon_troop            battle-tank          green
    commonIcon_trap             land-mine            red
    commonIcon_manuf            anvil                steel
    commonIcon_slots            flag-objective       gold
    commonIcon_allianceQuest    rally-the-troops     blue
    commonIcon_reputationQuest  notebook             gold
    commonIcon_vipQuest         crown                purple
    commonIcon_rally            vertical-banner      red
    commonIcon_heal             auto-repair          green
    commonIcon_marchBack        anticlockwise-rotation steel
    commonIcon_march            flag-objective       green
    commonIcon_building         modern-city          steel
    commonIcon_chest            locked-chest         brown
    commonIcon_unlock           padlock-open         gold
    commonIcon_chips            token                red
    commonIcon_limit            upgrade              green

    questIcon_event_1           notebook             gold
    questIcon_event_2           rally-the-troops     blue
    questIcon_event_3           crown                purple

    commonIcon_tip_1            confirmed            green
    commonIcon_tip_2            team-upgrade         green
    commonIcon_tip_3            rank-2               gold
    commonIcon_tip_5            medal                gold
    commonIcon_tip_7            fast-forward-button  blue
    commonIcon_tip_11           anticlockwise-rotation orange
    commonIcon_tip_12           tank-tread           green
    commonIcon_tip_13           anticlockwise-rotation blue
    commonIcon_tip_14           crossed-pistols      red
    commonIcon_tip_15           paper-plane          white
    commonIcon_tip_16           chat-bubble          blue
    commonIcon_tip_17           crown                gold
    commonIcon_tip_18           two-coins            gold
    commonIcon_tip_19           vertical-banner      red
    commonIcon_tip_24           envelope             white
    commonIcon_tip_25           cargo-crate          brown
    commonIcon_tip_26           truck                orange
    commonIcon_tip_27           present              red
    commonIcon_gymons_type_2    rank-3               blue
    commonIcon_more_func_answer graduate-cap         orange

    commonIcon_alli_1           shop                 gold
    commonIcon_alli_2           shaking-hands        green
    commonIcon_alli_3           trade                orange
    commonIcon_alli_4           rally-the-troops     blue
    commonIcon_alli_5           crossed-swords       red
    commonIcon_alli_6           meeple-group         gold
    commonIcon_alli_7           histogram            purple
    commonIcon_alli_8           gears                steel
    commonIcon_alli_9           exit-door            brown
    commonIcon_manage_1         silenced             red
    commonIcon_manage_2         checklist            steel
    commonIcon_manage_3         key                  gold
    commonIcon_manage_4         info                 blue
    commonIcon_manage_6         fountain-pen         blue
    commonIcon_manage_7         palette              purple
    commonIcon_manage_8         coronation           gold
    commonIcon_manage_9         broken-shield        red
    commonIcon_rank_1           rank-1               steel
    commonIcon_rank_2           rank-2               green
    commonIcon_rank_3           rank-3               blue
    commonIcon_rank_4           star-medal           purple
    commonIcon_rank_5           crown                gold

    event_solo                  laurel-crown         green
    event_alliance              meeple-group         blue
    event_hard                  burning-skull        red
    bookmark_icon_1             shaking-hands        green
    bookmark_icon_2             targeting            red

    buff_1                      energy-shield        green
    buff_2                      peace-dove           blue
    buff_4                      crossed-swords       red
    buff_5                      checked-shield       blue
    buff_6                      meeple-army          gold
    buff_7                      receive-money        green
    buff_8                      rank-3               purple
    buff_9                      sight-disabled       steel
    buff_10                     domino-mask          purple
    buff_11                     mining               brown
    buff_12                     food                 -
    buff_13                     wood                 -
    buff_14                     oil                  -
    buff_15                     steel                -
    buff_16                     cash                 -

    settingIcon_account         id-card              blue
    settingIcon_music           musical-notes        purple
    settingIcon_sound           sound-on             blue
    settingIcon_notice          ringing-bell         gold
    settingIcon_language        world                green
    settingIcon_picture         character            orange
    settingIcon_pay             padlock              gold
    settingIcon_block           interdiction         red
    settingIcon_support         headphones           steel
    settingIcon_code            ticket               orange
    settingIcon_about           info                 blue
'''

LARGE = '''
    commonIcon_city_b           capitol              blue
    commonIcon_res_b            oil                  -
    commonIcon_building_b       modern-city          gold
    commonIcon_military_b       battle-tank          green
'''


def picture(name, size, colour): return good(name, size) if name in GOODS else emblem(name, size, COLOURS[colour])


def frames():
    return {f'{name}.png': Frame(size, size, picture(what, size, colour))
            for table, size in ((SMALL, 80), (LARGE, 128)) for name, what,
            colour in map(str.split, filter(str.strip, table.splitlines()))}
