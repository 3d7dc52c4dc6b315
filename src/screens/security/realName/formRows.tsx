import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {CountedInput} from '@/components/form/CountedInput';
import {FromDraft, type Draft} from '@/components/form/Draft';
import {DraftButton} from '@/components/form/DraftButton';
import {InputField, type InputFieldProps} from '@/components/form/InputField';
import {withoutPictures} from '@/components/form/inputFilter';
import {ProofPicker} from '@/components/images/ProofCard';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {t} from '@/i18n';
import {RealNameStyles} from './realNameStyles';

const REMARK_LENGTH_MAX = 200;

type RowProps = {theme: ThemeKey; onPress: () => void};

type TypedFieldProps<Name extends string, Typed> = InputFieldProps & {theme: ThemeKey; of: Draft<Typed>; name: Name};

/** The field for one text of a form's draft. */
export function TypedField<Name extends string, Typed extends Record<Name, string>>({
  of,
  name,
  ...input
}: TypedFieldProps<Name, Typed>) {
  function change(text: string) {
    of.set({...of.value, [name]: text});
    input.onChangeText?.(text);
  }
  return (
    <FromDraft of={of} pick={(typed) => typed[name]}>
      {(text) => (
        <InputField {...input} defaultValue={text} onChangeText={change} style={RealNameStyles.rn_input(input.theme)} />
      )}
    </FromDraft>
  );
}

type ConfirmButtonProps<Typed> = RowProps & {of: Draft<Typed>; isReady: (typed: Typed) => boolean};

export function ConfirmButton<Typed>(button: ConfirmButtonProps<Typed>) {
  return <DraftButton {...button} title={t('page.Common_Confirm')} style={RealNameStyles.rn_btn} />;
}

export const SavedCardsLink = memo(function SavedCardsLink({theme, onPress}: RowProps) {
  return (
    <DebouncedTouchable onPress={onPress} style={styles.link}>
      <Text style={RealNameStyles.rn_link(theme)}>{`${t('page.Real_Name_Bank_Sel')} >`}</Text>
    </DebouncedTouchable>
  );
});

type RemarkCardProps = {theme: ThemeKey; onChangeText: (text: string) => void};

export const RemarkCard = memo(function RemarkCard({theme, onChangeText}: RemarkCardProps) {
  return (
    <View style={RealNameStyles.rn_card(theme)}>
      <Text style={[RealNameStyles.rn_text(theme), styles.cardTitle]}>{t('page.Muc_Mark')}</Text>
      <CountedInput
        theme={theme}
        label={t('page.Muc_Mark')}
        maxLength={REMARK_LENGTH_MAX}
        filter={withoutPictures}
        keepsClear
        onChangeText={onChangeText}
      />
    </View>
  );
});

export const PhotoCard = memo(function PhotoCard({theme, path, onPress}: RowProps & {path?: string}) {
  const title = t('page.Common_Proof');
  const {themeColor, secondaryColor} = THEME_PALETTES[theme];
  return (
    <View style={[RealNameStyles.rn_card(theme), styles.photoCard]}>
      <View style={styles.photoHead}>
        <Text style={RealNameStyles.rn_text(theme)}>{title}</Text>
        {!path && (
          <DebouncedTouchable
            aria-label={title}
            onPress={onPress}
            style={[styles.add, {backgroundColor: secondaryColor}]}
          >
            <SvgIcon name={ICONS.vq_action_add} size={20} color={themeColor} />
          </DebouncedTouchable>
        )}
      </View>
      {!!path && <ProofPicker theme={theme} path={path} onPress={onPress} />}
    </View>
  );
});

const inset = StyleConstants.designSpace;

const styles = StyleSheet.create({
  link: {alignSelf: 'flex-end', minHeight: 34, justifyContent: 'center', paddingHorizontal: inset},
  cardTitle: {marginTop: 15, marginHorizontal: inset},
  photoCard: {gap: inset, padding: inset},
  photoHead: {minHeight: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  add: {width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center'},
});
