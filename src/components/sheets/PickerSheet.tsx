import {useEffect, useImperativeHandle, useState, type Ref} from 'react';
import {StyleSheet, View} from 'react-native';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {getCurrentTheme} from '@/core/look/currentTheme';
import type {ThemeKey} from '@/core/look/palettes';
import {platformToday} from '@/core/network/platformClock';
import {t} from '@/i18n';
import {onAppStateChange} from '@/platform/device/appState';
import {BottomSheet} from './BottomSheet';
import {chosenValues, DATE_PICKER, pickerColumns, type PickerContents, type Preselection} from './pickerColumns';
import {SheetHead} from './SheetHead';
import {Wheel, WHEEL_HEIGHT, type Rgba} from './Wheel';

/** `showData` and `showDate` are the same: `type` decides what the sheet offers. Neither disturbs an open sheet. */
export type PickerSheetHandle = {
  showData: (preselected?: Preselection) => void;
  showDate: (preselected?: Preselection) => void;
  hide: () => void;
};

export type PickerSheetProps = PickerContents & {
  title?: string;
  confirm?: string;
  cancel?: string;
  pickerBg?: Rgba;
  /** Not called when there was nothing to choose. */
  callBackDataValue?: (value: string, index: number) => void;
  /** One value a wheel: a month, or year, month and day. */
  callBackDateValue?: (values: string[]) => void;
  /** Dates are reported at every turn of a wheel too. */
  synchronousRefresh?: boolean;
  ref?: Ref<PickerSheetHandle>;
};

type Showing = {isShow: boolean; preselected: Preselection; turned: Record<number, number>; today: Date};

const WHITE: Rgba = [255, 255, 255, 1];
const OWN_CONFIRM_COLOURS: Partial<Record<ThemeKey, string>> = {pelvar: '#F7CD11'};

const closed = (showing?: Showing) => showing && {...showing, isShow: false};

export function PickerSheet({
  title = '请选择',
  confirm = '确认',
  cancel,
  pickerBg = WHITE,
  callBackDataValue,
  callBackDateValue,
  synchronousRefresh = false,
  ref,
  ...contents
}: PickerSheetProps) {
  const [showing, setShowing] = useState<Showing>();
  const hide = () => setShowing(closed);
  useImperativeHandle(ref, () => {
    const show = (preselected: Preselection = []) =>
      setShowing((shown) => (shown?.isShow ? shown : {isShow: true, preselected, turned: {}, today: platformToday()}));
    return {showData: show, showDate: show, hide};
  }, []);

  const isShow = showing?.isShow ?? false;
  useEffect(() => {
    if (!isShow || DeviceInfo.deviceOS !== 'android') return;
    return onAppStateChange((isActive) => {
      if (!isActive) setShowing(closed);
    });
  }, [isShow]);
  if (!showing) return null;

  const {preselected, turned, today} = showing;
  const isDate = contents.type === DATE_PICKER;
  const columns = pickerColumns(contents, preselected, turned, today);

  function turn(place: number, index: number) {
    if (!isShow) return;
    const next = {...turned, [place]: index};
    setShowing({isShow, preselected, turned: next, today});
    const values = chosenValues(pickerColumns(contents, preselected, next, today));
    if (isDate && synchronousRefresh && values) callBackDateValue?.(values);
  }

  function choose() {
    const values = chosenValues(columns);
    if (isShow && values) {
      if (isDate) callBackDateValue?.(values);
      else callBackDataValue?.(values[0] ?? '', columns[0]?.index ?? 0);
    }
    hide();
  }

  const theme = getCurrentTheme();
  return (
    <BottomSheet
      isOpen={isShow}
      label={title}
      onPressOutside={hide}
      style={{backgroundColor: `rgba(${pickerBg.join()})`}}
    >
      <SheetHead
        theme={theme}
        title={title}
        cancelTitle={cancel}
        cancelLabel={t('page.Common_Cancel')}
        confirmTitle={confirm}
        confirmColor={OWN_CONFIRM_COLOURS[theme]}
        onCancel={hide}
        onConfirm={choose}
      />
      <View style={styles.wheels}>
        {columns.map((column, place) => (
          <Wheel
            key={place}
            {...column}
            label={columns.length > 1 ? `${title} ${place + 1}/${columns.length}` : title}
            background={pickerBg}
            onChange={(index) => turn(place, index)}
          />
        ))}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  wheels: {height: WHEEL_HEIGHT, flexDirection: 'row'},
});
