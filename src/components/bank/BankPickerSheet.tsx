/*
 * Offers banks in a bottom sheet, as saved cards to mark and confirm or as a grid where one tap
 * decides. A screen opens it through the ref, and a preselection given there waits in state until
 * the next render settles it. Both ways of choosing end in `report`, which closes the sheet,
 * checks the bank again and only then calls back. The selection is stored with the content it was
 * made on, so that it cannot pass to a different list.
 */
import {useImperativeHandle, useState, type Ref} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {EmptyView} from '@/components/rows/EmptyView';
import {BottomSheet} from '@/components/sheets/BottomSheet';
import {SheetHead, type SheetTitles} from '@/components/sheets/SheetHead';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {t} from '@/i18n';
import {isUnderMaintenance, isUsableCard, type BankRecord, type CardRules} from './bankRecord';
import {BankTile} from './BankTile';
import {SavedCardRow} from './SavedCardRow';
import {TILE_GAP, tileGrid} from './tileGrid';

/**
 * No array has an element at -1, so `choosable(NONE)` is undefined without a check of its own.
 */
const NONE = -1;

export type BankPickerSheetHandle = {
  /** An index preselects that saved card, unless one is selected already. */
  show: (index?: number) => void;
  /**
   * Closes without reporting and leaves the selection for the next opening.
   */
  hidden: () => void;
};

export type BankPickerSheetProps<Bank> = CardRules &
  SheetTitles & {
    theme: ThemeKey;
    banks: readonly Bank[] | null | undefined;
    /** Saved cards, of which one is marked and then confirmed, instead of a grid of banks that a tap chooses from. */
    isCell?: boolean;
    callback: (bank: Bank, index: number) => void;
    ref?: Ref<BankPickerSheetHandle>;
  };

export function BankPickerSheet<Bank extends BankRecord>({ref, ...props}: BankPickerSheetProps<Bank>) {
  const {theme, isCell = false, callback, title, cancelTitle, confirmTitle} = props;
  const banks = props.banks ?? [];
  // Compared as text, so a new array with equal content keeps the selection, while a change in the
  // banks, their order or the mode drops it.
  const offer = JSON.stringify([isCell, banks]);
  const [isOpen, setOpen] = useState(false);
  const [selection, setSelection] = useState({offer, index: NONE});
  const [preselected, setPreselected] = useState(NONE);

  // Gives the bank itself, or undefined when the index is out of range or the bank is ruled out.
  // Cards are judged by holder and barred codes, grid banks by maintenance alone.
  function choosable(index: number) {
    const bank = banks[index];
    return bank && (isCell ? isUsableCard(bank, props) : !isUnderMaintenance(bank)) ? bank : undefined;
  }
  const select = (index: number) => setSelection({offer, index});
  // Worked out afresh in each render: a rule that turns against the marked card unmarks it at
  // once, though its index stays stored.
  const selected = choosable(selection.index) ? selection.index : NONE;

  // Settled while drawing and in this order, because a screen may hand over its cards and call `show` in one go.
  if (selection.offer !== offer) select(NONE);
  else if (preselected !== NONE) {
    // Cleared whether or not the index is taken. Otherwise this state change during rendering
    // would repeat without end.
    setPreselected(NONE);
    if (isCell && selected === NONE && choosable(preselected)) select(preselected);
  }

  const hidden = () => setOpen(false);
  // The handle can be made once, with no dependencies, because its functions touch only state
  // setters, which React keeps the same between renders.
  useImperativeHandle(ref, () => {
    function show(index = NONE) {
      setPreselected(index);
      setOpen(true);
    }
    return {show, hidden};
  }, []);

  function report(index: number) {
    // The sheet can still be hit while it slides away.
    if (!isOpen) return;
    // Closing comes before the check, so Confirm with nothing marked just closes the sheet.
    hidden();
    const bank = choosable(index);
    if (!bank) return;
    // In the grid this is what marks the tapped tile for the next opening; for a card it repeats
    // the mark already set.
    select(index);
    callback(bank, index);
  }

  const palette = THEME_PALETTES[theme];
  const Choice = isCell ? SavedCardRow : BankTile;
  const backgroundColor = isCell ? palette.bgColor : palette.bgColor_01;
  return (
    <BottomSheet isOpen={isOpen} label={title} onPressOutside={hidden} style={{backgroundColor}}>
      <SheetHead
        theme={theme}
        title={title}
        cancelTitle={cancelTitle}
        confirmTitle={confirmTitle}
        backgroundColor={isCell ? palette.bgColor_01 : undefined}
        onCancel={hidden}
        onConfirm={() => report(selected)}
      />
      {banks.length === 0 ? (
        <EmptyView
          theme={theme}
          icon={IMAGES.vq_empty}
          content={t('page.Bank_No_Tip')}
          style={[styles.empty, {backgroundColor}]}
        />
      ) : (
        <ScrollView bounces={false} keyboardShouldPersistTaps="handled" style={styles.body}>
          <View role={isCell ? 'radiogroup' : undefined} style={[styles.choices, !isCell && styles.grid]}>
            {banks.map((bank, index) => (
              <Choice
                key={index}
                theme={theme}
                bank={bank}
                isSelected={index === selected}
                disabled={!choosable(index)}
                onPress={() => (isCell ? select(index) : report(index))}
              />
            ))}
          </View>
        </ScrollView>
      )}
    </BottomSheet>
  );
}

/**
 * The height limit is computed once, when the module loads. On a phone 375 wide the tiles are 75
 * high, giving 3 * (75 + 15) + 15 = 285.
 */
const styles = StyleSheet.create({
  body: {flexGrow: 0, maxHeight: tileGrid(DeviceInfo).maxHeight},
  choices: {paddingTop: TILE_GAP},
  grid: {flexDirection: 'row', flexWrap: 'wrap'},
  empty: {height: 200},
});
