import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';

const {designSpace, designSpace_Big: inset, textBig, textNormal, textMin} = StyleConstants;

const card = (theme: ThemeKey) => ({backgroundColor: THEME_PALETTES[theme].bgColor_01});
const row = {flexDirection: 'row', alignItems: 'center'} as const;
const circle = (size: number) => ({width: size, height: size, borderRadius: size / 2});
const iconCircle = (theme: ThemeKey, size: number) =>
  ({
    ...circle(size),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: THEME_PALETTES[theme].bgColor,
  }) as const;

/** The forms of the group screens, and the texts at the sides of their bars. */
export const MucStyles = PlatformStyleSheet.create({
  muc_input: (theme: ThemeKey) => ({...card(theme), paddingHorizontal: inset}),
  muc_btn: {marginTop: 40, marginHorizontal: designSpace},
  muc_nav_left: (theme: ThemeKey) => ({
    marginLeft: inset,
    fontSize: textNormal,
    color: THEME_PALETTES[theme].txtGrayColor,
  }),
  muc_nav_right: (theme: ThemeKey) => ({
    marginRight: inset,
    fontSize: textNormal,
    color: THEME_PALETTES[theme].themeColor,
  }),
});

/** The blocks of a chat's details and of the mute settings. */
export const MucDetailStyles = PlatformStyleSheet.create({
  muc_head: (theme: ThemeKey) => ({...card(theme), marginTop: 8}),
  muc_head_row: {...row, justifyContent: 'space-between', gap: 10, paddingTop: 10, paddingHorizontal: inset},
  muc_row: {...row, gap: 5},
  muc_row_txt: (theme: ThemeKey) => ({fontSize: textBig, color: THEME_PALETTES[theme].txtGrayColor}),
  muc_head_title: (theme: ThemeKey) => ({flexShrink: 1, fontSize: textBig, color: THEME_PALETTES[theme].txtDarkColor}),
  muc_avatars: {flexDirection: 'row', height: 70, marginTop: 14, paddingHorizontal: 5, overflow: 'hidden'},
  muc_avatars_img: {marginHorizontal: 5},
  muc_cell: (theme: ThemeKey) => ({...card(theme), ...row, height: 55, paddingHorizontal: inset}),
  muc_info_more: {height: 40},
  muc_btn: (theme: ThemeKey) => ({...card(theme), marginTop: 8, borderRadius: 0}),
  muc_btn_txt: (theme: ThemeKey) => ({color: THEME_PALETTES[theme].txtRedColor}),
  muc_add: (theme: ThemeKey) => ({...iconCircle(theme, 40), marginRight: 10}),
});

export const MucMemberGridStyles = PlatformStyleSheet.create({
  muc_scroll: (theme: ThemeKey) => ({...card(theme), flex: 1, marginTop: 10}),
  muc_member: {flexDirection: 'row', flexWrap: 'wrap', paddingTop: 5, paddingBottom: 15},
  muc_member_row: {flexDirection: 'row'},
  muc_member_item: {marginTop: 10, marginLeft: 15, alignItems: 'center'},
  muc_action_item: (theme: ThemeKey) => iconCircle(theme, 50),
  muc_member_text: (theme: ThemeKey) => ({
    maxWidth: '100%',
    marginTop: 3,
    fontSize: textMin,
    lineHeight: 20,
    color: THEME_PALETTES[theme].txtDarkColor,
  }),
  muc_admin_icon: {position: 'absolute', right: 3, bottom: 3, width: 18, height: 18},
});
