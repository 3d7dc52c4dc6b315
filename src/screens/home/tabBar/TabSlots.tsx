/*
 * Draws the row of tabs in the order of `TABS`, with one component for the labelled slots and
 * another for the games button. No navigation state is kept here: the parent passes the current
 * index and the dots, and a press goes back to it as a tab name. The labels are measured together,
 * so that one font size serves all the labelled slots. Both slot components are memoised, which
 * works only while the parent passes handlers that keep their identity.
 */
import {Image} from 'expo-image';
import {memo} from 'react';
import {View} from 'react-native';
import {useLocale} from '@/core/language/useLocale';
import {BrandAssets} from '@/core/look/brandAssets';
import {ICONS} from '@/core/look/icons';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {useEvenTitles} from '@/core/look/useEvenTitles';
import {TABS, type TabName} from '@/core/navigation/routeKinds';
import {t} from '@/i18n';
import {appRecord} from '@/platform/appRecord';
import {TabBarStyles as styles} from './tabBarStyles';

type TabSlotsProps = {
  theme: ThemeKey;
  userType: number;
  /** The highlighted slot, counted from the left. */
  currentIndex: number | undefined;
  /**
   * A tab without an entry gets no dot. An entry for `games` would have no effect, since the
   * centre slot takes no dot.
   */
  dots: Partial<Record<TabName, boolean>>;
  onSelect: (tab: TabName) => void;
  onCentreLongPress: () => void;
};

const LABEL_SIZE = 12;

type SlotProps = {theme: ThemeKey; isSelected: boolean; onSelect: (tab: TabName) => void};

/**
 * Holds the tabs that have a label. `Slot` accepts only these keys, so a new labelled tab needs an
 * entry here before it can be rendered. The games tab is absent because its button shows an icon
 * alone.
 */
const SLOTS = {
  home: {icon: ICONS.vq_bar_system, selectedIcon: ICONS.vq_bar_system_tint, label: 'page.Tab_System'},
  contacts: {icon: ICONS.vq_bar_contact, selectedIcon: ICONS.vq_bar_contact_tint, label: 'page.Common_Contacts'},
  transferRecord: {
    icon: ICONS.vq_bar_transfer,
    selectedIcon: ICONS.vq_bar_transfer_tint,
    label: 'page.Common_Transfer',
  },
  my: {icon: ICONS.vq_bar_me, selectedIcon: ICONS.vq_bar_me_tint, label: 'page.Tab_Me'},
} as const;

/** The bar itself: four slots, and the raised games button between them. */
export function TabSlots({theme, userType, currentIndex, dots, onSelect, onCentreLongPress}: TabSlotsProps) {
  useLocale();
  const labels = Object.values(SLOTS).map(({label}) => t(label));
  // `ruler` is taken out because it is rendered once, inside the tab list. The rest, `fontSize`
  // and `onLayout`, goes to each labelled slot.
  const {ruler, ...fitting} = useEvenTitles(labels, {fontSize: LABEL_SIZE, beside: 2});
  return (
    <>
      <View role="tablist" style={styles.nav_tab}>
        {ruler}
        {TABS.map((tab, index) => {
          // Slots get a boolean, not the index. When the index goes from 0 to 2, `isSelected`
          // changes for the first and third slots only, and the others keep the value they had. An
          // undefined index selects none.
          const slot = {theme, isSelected: index === currentIndex, onSelect};
          // Besides choosing the component, this return narrows `tab` to the keys of `SLOTS` for
          // the line below.
          if (tab === 'games')
            return <CentreSlot key={tab} {...slot} userType={userType} onLongPress={onCentreLongPress} />;
          // The parent builds a new `dots` object on each render. Passing the single flag keeps
          // that from defeating `memo`.
          return <Slot key={tab} {...slot} {...fitting} tab={tab} hasDot={dots[tab]} />;
        })}
      </View>
      <View style={styles.nav_inset} />
    </>
  );
}

type LabelledSlotProps = SlotProps &
  Pick<ReturnType<typeof useEvenTitles>, 'fontSize' | 'onLayout'> & {tab: keyof typeof SLOTS; hasDot?: boolean};

const Slot = memo(function Slot(props: LabelledSlotProps) {
  const {theme, tab, isSelected, hasDot, onSelect, fontSize, onLayout} = props;
  // The props hold a tab name and no translated text, so they stay equal when the language
  // changes. `memo` would then keep the old words if the slot relied on its parent's call.
  useLocale();
  const {themeColor, txtGrayColor} = THEME_PALETTES[theme];
  const {icon, selectedIcon, label} = SLOTS[tab];
  return (
    <View style={styles.nav_item} onLayout={onLayout}>
      <Image source={IMAGES.bar_item} contentFit="fill" style={styles.nav_item_bar} />
      <Touchable role="tab" aria-selected={isSelected} onPress={() => onSelect(tab)} style={styles.nav_item_main}>
        <View style={styles.nav_item_icon}>
          {isSelected ? (
            <SvgIcon name={selectedIcon} size={26} color={themeColor} />
          ) : (
            <SvgIcon name={icon} size={26} />
          )}
          {hasDot && <View testID="dot" style={styles.nav_point} />}
        </View>
        <Text
          numberOfLines={1}
          style={[styles.nav_item_txt, {fontSize, color: isSelected ? themeColor : txtGrayColor}]}
        >
          {t(label)}
        </Text>
        {isSelected && <View style={[styles.nav_item_line, {backgroundColor: themeColor}]} />}
      </Touchable>
    </View>
  );
});

/**
 * The menu can be reached in two ways: by holding the button, or through the accessibility action,
 * for users who cannot hold it. Both call the same handler, which does not look at the action's
 * name, so a second action would need a check. The icon's name, size and colour are all looked up
 * with the same brand and user type.
 */
const CentreSlot = memo(function CentreSlot(props: SlotProps & {userType: number; onLongPress: () => void}) {
  const {theme, userType, isSelected, onSelect, onLongPress} = props;
  useLocale();
  const brand = appRecord.name;
  return (
    <View style={styles.nav_center}>
      <View style={[styles.nav_center_notch, {backgroundColor: THEME_PALETTES[theme].bgColor}]} />
      <Image source={IMAGES.bar_center} contentFit="fill" style={styles.nav_center_bar} />
      <Touchable
        role="tab"
        aria-label={t('page.Game')}
        aria-selected={isSelected}
        accessibilityActions={[{name: 'longpress', label: t('page.Common_More')}]}
        onAccessibilityAction={onLongPress}
        activeOpacity={0.8}
        onPress={() => onSelect('games')}
        onLongPress={onLongPress}
        style={[styles.nav_center_logo, {backgroundColor: THEME_PALETTES[theme].barCenterColor}]}
      >
        <SvgIcon
          name={BrandAssets.getBrandBarIcon(brand, userType)}
          size={BrandAssets.getBrandIconSize(brand, userType)}
          color={BrandAssets.getBrandIconColor(brand, userType)}
        />
      </Touchable>
    </View>
  );
});
