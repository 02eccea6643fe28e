"""Small icons: each is a thing or an icon of the collection, in the colour of its matter.

The game's tables and layouts choose them by name. `commonIcon_tip_…` are mostly for toasts: notifyTips.json names the icon of
each toast. `commonIcon_alli_…` and `commonIcon_manage_…` are for the pages of alliances, `buff_…` for the effects on a city.
"""
from draw import Frame
from things import thing

SMALL = '''
    commonIcon_building_build   crane                  gold
    commonIcon_researchIcon     microscope             blue
    commonIcon_troop            light-tank             -
    commonIcon_trap             mine                   -
    commonIcon_manuf            anvil                  steel
    commonIcon_slots            flag                   gold
    commonIcon_allianceQuest    flag                   blue
    commonIcon_reputationQuest  checklist              brown
    commonIcon_vipQuest         crown                  purple
    commonIcon_rally            banner                 red
    commonIcon_heal             auto-repair            green
    commonIcon_marchBack        anticlockwise-rotation steel
    commonIcon_march            flag                   green
    commonIcon_building         city                   -
    commonIcon_chest            chest                  red
    commonIcon_unlock           padlock-open           gold
    commonIcon_chips            chips                  red
    commonIcon_limit            chevrons               green

    questIcon_event_1           checklist              brown
    questIcon_event_2           flag                   blue
    questIcon_event_3           crown                  purple

    commonIcon_tip_1            confirmed              green
    commonIcon_tip_2            troops                 green
    commonIcon_tip_3            stripes                red
    commonIcon_tip_5            medal                  gold
    commonIcon_tip_7            fast-forward-button    blue
    commonIcon_tip_11           anticlockwise-rotation orange
    commonIcon_tip_12           battle-tank            -
    commonIcon_tip_13           anticlockwise-rotation blue
    commonIcon_tip_14           swords                 red
    commonIcon_tip_15           paper-plane            white
    commonIcon_tip_16           bubble                 blue
    commonIcon_tip_17           crown                  red
    commonIcon_tip_18           gold                   -
    commonIcon_tip_19           banner                 red
    commonIcon_tip_24           envelope               gold
    commonIcon_tip_25           crate                  brown
    commonIcon_tip_26           mine-truck             -
    commonIcon_tip_27           gift                   red
    commonIcon_gymons_type_2    rank-3                 blue
    commonIcon_more_func_answer graduate-cap           gold

    commonIcon_alli_1           stall                  gold
    commonIcon_alli_2           handshake              green
    commonIcon_alli_3           trade                  orange
    commonIcon_alli_4           flag                   blue
    commonIcon_alli_5           swords                 red
    commonIcon_alli_6           members                blue
    commonIcon_alli_7           histogram              purple
    commonIcon_alli_8           cogwheel               steel
    commonIcon_alli_9           door                   brown
    commonIcon_manage_1         silence                blue
    commonIcon_manage_2         checklist              brown
    commonIcon_manage_3         key                    gold
    commonIcon_manage_4         info                   blue
    commonIcon_manage_6         fountain-pen           blue
    commonIcon_manage_7         palette                purple
    commonIcon_manage_8         crown                  purple
    commonIcon_manage_9         broken-shield          red
    commonIcon_rank_1           rank-1                 steel
    commonIcon_rank_2           rank-2                 green
    commonIcon_rank_3           rank-3                 blue
    commonIcon_rank_4           star-medal             purple
    commonIcon_rank_5           crown                  red

    event_solo                  laurel-crown           gold
    event_alliance              allies                 -
    event_hard                  burning-skull          red
    bookmark_icon_1             handshake              green
    bookmark_icon_2             swords                 red

    buff_1                      shield                 green
    buff_2                      dove                   blue
    buff_4                      swords                 red
    buff_5                      shield                 blue
    buff_6                      troops                 green
    buff_7                      ration                 green
    buff_8                      stripes                purple
    buff_9                      binoculars             steel
    buff_10                     mask                   purple
    buff_11                     pickaxe                brown
    buff_12                     food                   -
    buff_13                     wood                   -
    buff_14                     oil                    -
    buff_15                     steel                  -
    buff_16                     cash                   -

    settingIcon_account         id-card                blue
    settingIcon_music           musical-notes          purple
    settingIcon_notice          ringing-bell           gold
    settingIcon_language        globe                  blue
    settingIcon_picture         character              orange
    settingIcon_about           info                   blue
'''

LARGE = '''
    commonIcon_city_b           castle                 -
    commonIcon_res_b            oil                    -
    commonIcon_building_b       city                   -
    commonIcon_military_b       battle-tank            -
'''


def frames():
    rows = ((size, *row.split()) for size, table in ((80, SMALL), (128, LARGE)) for row in table.splitlines() if row.strip())
    return {f'{name}.png': Frame(size, size, thing(what, size, colour)) for size, name, what, colour in rows}
