import {Image, type ImageProps} from 'expo-image';
import {useImperativeHandle, useState, type Ref} from 'react';
import {ScrollView, StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {BottomSheet} from './BottomSheet';
import {SheetHead, type SheetTitles} from './SheetHead';

type ActionRecord = {
  title: string;
  /** An entry of `ICONS`; with `isImage` or `isCenter` an image source. */
  icon?: ImageProps['source'];
  size?: number;
  color?: string;
};

export type SheetAction = string | ActionRecord;

export type ActionSheetHandle = {show: () => void; hidden: () => void};

type RowLook = {
  theme: ThemeKey;
  isImage?: boolean;
  /** The icon is an image, and stands right before the title instead of at the left. */
  isCenter?: boolean;
  actionItemStyle?: StyleProp<ViewStyle>;
  actionItemTitleStyle?: StyleProp<TextStyle>;
  actionItemIconStyle?: ImageProps['style'];
};

export type ActionSheetProps<Action extends SheetAction> = RowLook &
  SheetTitles & {
    actions: readonly Action[];
    /** The bottom row reports null and -1. Closing the sheet in any other way reports nothing. */
    callback: (item: Action | null, index: number) => void;
    /** A row of its own below the choices. */
    bottomTitle?: string;
    /** More rows than this scroll. */
    maxLines?: number;
    actionStyle?: StyleProp<ViewStyle>;
    ref?: Ref<ActionSheetHandle>;
  };

const ROW_HEIGHT = 55;
const ICON_SIZE = 32;

/** A list of choices. Both texts of its head only close it. */
export function ActionSheet<Action extends SheetAction>({
  actions,
  callback,
  title,
  cancelTitle,
  confirmTitle,
  bottomTitle,
  maxLines,
  actionStyle,
  ref,
  ...look
}: ActionSheetProps<Action>) {
  const [modalVisible, setModalVisible] = useState(false);
  const hidden = () => setModalVisible(false);
  useImperativeHandle(ref, () => ({show: () => setModalVisible(true), hidden}), []);

  function choose(item: Action | null, index: number) {
    // The rows can still be hit while they slide away.
    if (!modalVisible) return;
    hidden();
    callback(item, index);
  }

  const palette = THEME_PALETTES[look.theme];
  return (
    <BottomSheet
      isOpen={modalVisible}
      label={title}
      onPressOutside={hidden}
      style={[styles.sheet, {backgroundColor: palette.bgColor_01}]}
    >
      <SheetHead
        theme={look.theme}
        title={title}
        cancelTitle={cancelTitle}
        confirmTitle={confirmTitle}
        onCancel={hidden}
        onConfirm={hidden}
      />
      <ScrollView
        bounces={false}
        keyboardShouldPersistTaps="handled"
        style={[styles.list, !!maxLines && {maxHeight: ROW_HEIGHT * maxLines}, actionStyle]}
      >
        {actions.map((action, index) => (
          <Row key={index} {...look} action={action} onPress={() => choose(action, index)} />
        ))}
      </ScrollView>
      {!!bottomTitle && (
        <>
          <View style={[styles.band, {backgroundColor: palette.lineColor_02}]} />
          <Row
            theme={look.theme}
            action={bottomTitle}
            actionItemTitleStyle={{color: palette.txtGrayColor}}
            onPress={() => choose(null, -1)}
          />
        </>
      )}
    </BottomSheet>
  );
}

function Row({
  action,
  onPress,
  theme,
  isImage,
  isCenter,
  ...given
}: RowLook & {action: SheetAction; onPress: () => void}) {
  const {title, icon, size = ICON_SIZE, color}: ActionRecord = typeof action === 'string' ? {title: action} : action;
  const {lineColor_01, txtDarkColor} = THEME_PALETTES[theme];
  const picture =
    !!icon &&
    (typeof icon === 'string' && !isImage && !isCenter ? (
      <SvgIcon name={icon} size={size} color={color} />
    ) : (
      <Image source={icon} contentFit="contain" style={[{width: size, height: size}, given.actionItemIconStyle]} />
    ));
  const space = [styles.space, !!icon && !isCenter && {minWidth: size + 20}];

  return (
    <DebouncedTouchable
      aria-label={title}
      style={[styles.row, {borderTopColor: lineColor_01}, given.actionItemStyle]}
      onPress={onPress}
    >
      <View style={space}>{!isCenter && picture}</View>
      {isCenter && picture}
      <Text numberOfLines={2} style={[styles.title, {color: txtDarkColor}, given.actionItemTitleStyle]}>
        {title}
      </Text>
      <View style={space} />
    </DebouncedTouchable>
  );
}

const styles = StyleSheet.create({
  // A tap on anything but a row or a button falls through to the ground, which closes the sheet.
  sheet: {pointerEvents: 'box-none'},
  list: {flexGrow: 0},
  band: {height: 10, pointerEvents: 'none'},
  row: {height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', borderTopWidth: StyleSheet.hairlineWidth},
  space: {flex: 1, minWidth: 15, alignItems: 'center'},
  title: {flexShrink: 1, minWidth: 90, paddingHorizontal: 6, fontSize: StyleConstants.textNormal, textAlign: 'center'},
});
