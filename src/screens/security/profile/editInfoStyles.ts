import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';

const inset = StyleConstants.designSpace;
const smallText = (color: string) => ({fontSize: StyleConstants.textSmall, color});

export const EditInfoStyles = PlatformStyleSheet.create({
  ei_head: (theme: ThemeKey) => ({
    alignItems: 'center' as const,
    gap: 12,
    paddingVertical: 24,
    backgroundColor: THEME_PALETTES[theme].bgColor_01,
  }),
  ei_avatar: {borderRadius: 999, overflow: 'hidden'},
  ei_band: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: StyleConstants.modal,
  },
  ei_uid_row: {flexDirection: 'row', alignItems: 'center', gap: 10},
  ei_uid: (theme: ThemeKey) => smallText(THEME_PALETTES[theme].txtGrayColor),
  ei_toggle: (theme: ThemeKey) => smallText(THEME_PALETTES[theme].txtThemeColor),
  ei_title: (theme: ThemeKey) => ({...smallText(THEME_PALETTES[theme].txtGrayColor), margin: inset, marginTop: 15}),
  ei_input: (theme: ThemeKey) => ({paddingHorizontal: inset, backgroundColor: THEME_PALETTES[theme].bgColor_01}),
  ei_btn: {marginVertical: 40, marginHorizontal: inset},
});
