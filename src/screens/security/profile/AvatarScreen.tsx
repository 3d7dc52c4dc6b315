import {memo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {Page} from '@/components/page/Page';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {AvatarSource} from '@/core/look/avatarSource';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {Touchable} from '@/core/look/Touchable';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {ownText, t} from '@/i18n';
import {FootButton} from '../FootButton';
import {doAvatarChange} from './profileCalls';
import {AVATAR_SIZE, avatarGrid} from './profileRules';

const ROWS = avatarGrid(DeviceInfo.deviceWidth);

/** The built-in avatars to choose from. */
export class AvatarScreen extends BaseScreen<'avatar', object, {selectIndex: number}> {
  state = {selectIndex: Number(this.readState().user.AvatarId) || 1};

  private handleAvatarChoose = (selectIndex: number) => this.setState({selectIndex});

  private handlePhotoChange = () => this.props.dispatch(doAvatarChange(this.state.selectIndex, () => this.navPop()));

  private renderCell = (id: number, column: number) =>
    id ? (
      <AvatarCell
        key={column}
        theme={this.props.theme}
        id={id}
        isSelected={id === this.state.selectIndex}
        onChoose={this.handleAvatarChoose}
      />
    ) : (
      <View key={column} style={AvatarStyles.avatar_cell} />
    );

  render() {
    const {theme} = this.props;
    const tip = [AvatarStyles.avatar_tip, {color: THEME_PALETTES[theme].txtGrayColor}];
    return (
      <Page
        theme={theme}
        title={t('page.Avatar_Change')}
        isPlain
        header={<Text style={tip}>{t('page.Avatar_Change_Tip')}</Text>}
        footer={<FootButton theme={theme} title={t('page.Common_Confirm')} onPress={this.handlePhotoChange} />}
      >
        <View role="radiogroup" style={AvatarStyles.avatar_grid}>
          {ROWS.map((ids) => (
            <View key={ids[0]} style={AvatarStyles.avatar_row}>
              {ids.map(this.renderCell)}
            </View>
          ))}
        </View>
      </Page>
    );
  }
}

type AvatarCellProps = {theme: ThemeKey; id: number; isSelected: boolean; onChoose: (id: number) => void};

const AvatarCell = memo(function AvatarCell({theme, id, isSelected, onChoose}: AvatarCellProps) {
  const {themeColor, btnColor} = THEME_PALETTES[theme];
  return (
    <Touchable
      role="radio"
      aria-label={`${ownText('avatar')} ${id}`}
      aria-checked={isSelected}
      onPress={() => onChoose(id)}
      style={AvatarStyles.avatar_cell}
    >
      <Image aria-hidden source={AvatarSource.getAvatar(id)} style={AvatarStyles.avatar_image} />
      {isSelected && (
        <>
          <View style={[AvatarStyles.avatar_band, {backgroundColor: themeColor}]}>
            <SvgIcon name={ICONS.vq_select} size={18} color={btnColor} />
          </View>
          <View style={[StyleSheet.absoluteFill, AvatarStyles.avatar_ring, {borderColor: themeColor}]} />
        </>
      )}
    </Touchable>
  );
});

const circle = {width: AVATAR_SIZE, height: AVATAR_SIZE, borderRadius: AVATAR_SIZE / 2};

const AvatarStyles = StyleSheet.create({
  avatar_tip: {margin: 15, marginBottom: 6, textAlign: 'center', fontSize: StyleConstants.textNormal},
  avatar_grid: {paddingHorizontal: 20, paddingBottom: 15},
  avatar_row: {flexDirection: 'row', justifyContent: 'space-between', marginTop: 14},
  avatar_cell: {...circle, overflow: 'hidden'},
  avatar_image: circle,
  avatar_ring: {...circle, borderWidth: 2},
  avatar_band: {position: 'absolute', left: 0, right: 0, bottom: 0, height: 20, alignItems: 'center'},
});
