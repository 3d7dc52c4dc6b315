import {StyleSheet, View} from 'react-native';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {Text} from '@/core/look/Text';
import {Backdrop} from '@/core/overlay/Backdrop';
import {DialogCard} from '@/core/overlay/DialogCard';
import {Layer} from '@/core/overlay/Layer';
import {SplashArt} from '@/core/start/SplashArt';
import {t} from '@/i18n';
import {exitApp} from '@/platform/device/exitApp';
import {UpdateStatus, type UpdateState} from './updateState';
import {updateTexts} from './updateTexts';

type UpdateDialogProps = UpdateState & {
  theme: ThemeKey;
  /** The user asks for the update, or for another try. */
  callback: (request: 'UPDATE') => void;
  /** The user does without an update that has failed. */
  onSkip: () => void;
};

/** Offers an update and follows it. The user can accept or leave the app; the back button does nothing. */
export function UpdateDialog({status, type, percent, isCheck, theme, callback, onSkip}: UpdateDialogProps) {
  const texts = updateTexts(status, type);
  if (!texts && !isCheck) return null;
  const isRunning = status === UpdateStatus.RUNNING;
  const title = texts && t(texts.title);
  const exitTitle = texts?.exit && t(texts.exit);
  const buttons = texts?.action
    ? {
        cancelTitle: exitTitle,
        cancelAction: texts.canSkip ? onSkip : exitApp,
        confirmTitle: t(texts.action),
        confirmAction: () => callback('UPDATE'),
      }
    : {confirmTitle: exitTitle, confirmAction: exitApp};

  return (
    <Layer level="update">
      {isCheck && (
        <View style={StyleSheet.absoluteFill}>
          <SplashArt theme={theme} hasLogo={!isRunning} />
        </View>
      )}
      <Backdrop label={title} color={texts ? StyleConstants.modal : 'transparent'}>
        {texts && (
          <DialogCard theme={theme} buttonHeight={50} {...buttons}>
            <Text role="heading" style={[styles.title, {color: THEME_PALETTES[theme].txtDarkColor}]}>
              {title}
            </Text>
            {texts.hint && (
              <Text style={[styles.hint, {color: THEME_PALETTES[theme].txtGrayColor}]}>{texts.hint()}</Text>
            )}
            {isRunning && <Progress percent={percent} theme={theme} />}
          </DialogCard>
        )}
      </Backdrop>
    </Layer>
  );
}

function Progress({percent, theme}: {percent: string; theme: ThemeKey}) {
  const {themeColor, bgColor} = THEME_PALETTES[theme];
  const value = parseFloat(percent);
  return (
    <View
      role="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.floor(value)}
      style={styles.progress}
    >
      <Text style={[styles.percent, {color: themeColor}]}>{percent}</Text>
      <View style={[styles.bar, styles.track, {backgroundColor: bgColor}]}>
        <View style={[styles.bar, {width: `${value}%`, backgroundColor: themeColor}]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  title: {paddingHorizontal: 20, paddingVertical: 25, fontSize: StyleConstants.textBig, textAlign: 'center'},
  hint: {marginTop: -10, paddingHorizontal: 20, paddingBottom: 25, textAlign: 'center'},
  progress: {alignItems: 'center', gap: 10, marginTop: -10, paddingBottom: 25},
  percent: {fontSize: StyleConstants.textBig},
  bar: {height: 16, borderRadius: 8},
  track: {width: '75%', overflow: 'hidden'},
});
