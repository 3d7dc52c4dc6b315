import {useState, useSyncExternalStore} from 'react';
import {View} from 'react-native';
import {Draft} from '@/components/form/Draft';
import {DraftButton} from '@/components/form/DraftButton';
import {isUnfinished} from '@/components/form/useTypedText';
import {Page} from '@/components/page/Page';
import {GroupAvatar} from '@/components/people/GroupAvatar';
import {EmptyView} from '@/components/rows/EmptyView';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {TextInput} from '@/core/look/TextInput';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {RootState} from '@/core/store/state';
import {t} from '@/i18n';
import {announce} from '../groupChanges';
import {groupHeading, type GroupHeading} from '../members';
import {saveAndClose} from '../memberSteps';
import {MucStyles} from '../mucStyles';

const PLACARD_LENGTH_MAX = 250;

const select = ({muc}: RootState) => ({...groupHeading(muc), placard: muc.GroupNotice[0]?.NoticeContent ?? ''});

function PlacardHead({theme, name, count, avatars}: GroupHeading & {theme: ThemeKey}) {
  return (
    <View style={MucPlacardStyles.muc_head(theme)}>
      <View style={MucPlacardStyles.muc_head_info}>
        <GroupAvatar avatars={avatars} size={40} />
        <Text numberOfLines={2} style={MucPlacardStyles.muc_head_title(theme)}>{`${name} (${count})`}</Text>
      </View>
      <View style={MucPlacardStyles.muc_head_line(theme)} />
    </View>
  );
}

function PlacardForm({theme, first, onSave}: {theme: ThemeKey; first: string; onSave: (placard: string) => void}) {
  const [draft] = useState(() => new Draft(first));
  const placard = useSyncExternalStore(draft.listen, () => draft.value);
  const {txtTipColor} = THEME_PALETTES[theme];
  return (
    <>
      <View style={MucPlacardStyles.input_content(theme)}>
        <TextInput
          multiline
          aria-label={t('page.Muc_Placard')}
          placeholder={t('page.Muc_Placard_Tip')}
          placeholderTextColor={txtTipColor}
          value={placard}
          style={MucPlacardStyles.input_main(theme)}
          onChangeText={(typed) => {
            const text = typed.trimStart();
            if (text.length <= PLACARD_LENGTH_MAX || isUnfinished(text, placard)) draft.set(text);
          }}
        />
        <Text style={MucPlacardStyles.input_bottom_txt(theme)}>{`${placard.length}/${PLACARD_LENGTH_MAX}`}</Text>
      </View>
      <DraftButton
        of={draft}
        isReady={({length}) => length > 0 && length <= PLACARD_LENGTH_MAX}
        theme={theme}
        title={t('page.Common_Confirm')}
        style={MucStyles.muc_btn}
        onPress={onSave}
      />
    </>
  );
}

/** The announcement, for the owner and the managers to write. */
export class MucPlacardEditScreen extends BaseScreen<'mucPlacardEdit', ReturnType<typeof select>> {
  static select = select;

  private handlePlacardChange = (placard: string) => saveAndClose(this, announce(placard), 'page.Muc_Placard_Tip01');

  render() {
    const {theme, placard, name, count, avatars} = this.props;
    return (
      <Page theme={theme} title={t('page.Muc_Placard')}>
        <PlacardHead {...{theme, name, count, avatars}} />
        <PlacardForm theme={theme} first={placard} onSave={this.handlePlacardChange} />
      </Page>
    );
  }
}

/** The announcement, for everybody else to read. */
export class MucPlacardScreen extends BaseScreen<'mucPlacard', ReturnType<typeof select>> {
  static select = select;

  render() {
    const {theme, placard, name, count, avatars} = this.props;
    return (
      <Page isPlain theme={theme} title={t('page.Muc_Placard')}>
        <PlacardHead {...{theme, name, count, avatars}} />
        {placard ? (
          <Text style={MucPlacardStyles.muc_content(theme)}>{placard}</Text>
        ) : (
          <EmptyView
            theme={theme}
            icon={IMAGES.vq_empty}
            content={t('page.Muc_No_Placard')}
            contentStyle={MucPlacardStyles.muc_tip}
          />
        )}
      </Page>
    );
  }
}

const {designSpace: inset, textBig, textSmaller} = StyleConstants;
const dark = (theme: ThemeKey) => ({color: THEME_PALETTES[theme].txtDarkColor});
const card = (theme: ThemeKey) => ({backgroundColor: THEME_PALETTES[theme].bgColor_01});

const MucPlacardStyles = PlatformStyleSheet.create({
  muc_head: (theme: ThemeKey) => ({...card(theme), height: 67}),
  muc_head_info: {flex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: inset},
  muc_head_title: (theme: ThemeKey) => ({...dark(theme), flex: 1, marginLeft: 10, fontSize: textBig}),
  muc_head_line: (theme: ThemeKey) => ({
    height: 1,
    marginLeft: inset,
    backgroundColor: THEME_PALETTES[theme].lineColor_01,
  }),
  muc_content: (theme: ThemeKey) => ({
    ...dark(theme),
    marginVertical: 15,
    marginHorizontal: inset,
    fontSize: 20,
    lineHeight: 24,
  }),
  muc_tip: {marginTop: 40},
  input_content: (theme: ThemeKey) => ({...card(theme), margin: inset}),
  input_main: (theme: ThemeKey) => ({
    ...dark(theme),
    minHeight: 150,
    padding: inset,
    fontSize: textBig,
    textAlignVertical: 'top',
  }),
  input_bottom_txt: (theme: ThemeKey) => ({
    margin: 6,
    textAlign: 'right',
    fontSize: textSmaller,
    color: THEME_PALETTES[theme].txtTipColor,
  }),
});
