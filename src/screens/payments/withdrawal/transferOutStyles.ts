import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';

const side = StyleConstants.designSpace;

export const TransferOutStyles = PlatformStyleSheet.create({
  separator: (theme: ThemeKey) => ({height: 10, backgroundColor: THEME_PALETTES[theme].lineColor_02}),
  field: {paddingHorizontal: side},
  address: (theme: ThemeKey) => ({
    marginBottom: side,
    marginHorizontal: side,
    fontSize: StyleConstants.textSmall,
    color: THEME_PALETTES[theme].txtGrayColor,
  }),
  card: {minHeight: 67, marginTop: 0, marginHorizontal: 0, paddingVertical: 10},
  amount: {marginTop: 18},
  fee: {margin: side},
  submit: {marginTop: 40, marginBottom: 20, marginHorizontal: side},
  choiceText: {fontSize: StyleConstants.textBig},
});
