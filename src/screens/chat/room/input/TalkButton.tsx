import {useEffectEvent, useLayoutEffect, useRef, useState} from 'react';
import {StyleSheet, View, type NativeTouchEvent} from 'react-native';
import type {Palette} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {Layer} from '@/core/overlay/Layer';
import {ownText} from '@/i18n';
import {onAppStateChange} from '@/platform/device/appState';
import {onKeys} from '@/platform/views/keys';
import {useOneFinger} from '@/platform/views/useOneFinger';
import {ROOM_ICONS} from '../roomIcons';
import {LONGEST_SECONDS, Recording, type KeepRecording} from './Recording';

type Props = {
  palette: Palette;
  /** Says whether the user may speak. */
  onStart: () => boolean;
  /** Gives what takes the recording, whose file comes only later. */
  onEnd: () => KeepRecording | undefined;
};

/** A finger that has moved up by this much throws the recording away. */
const CANCEL_DISTANCE = 60;
const TICK_MS = 200;
const ACTIVATE = [{name: 'activate'}];

/** Records while it is held. Keyboards and screen readers, which cannot hold, press it twice. */
export function TalkButton({palette, onStart, onEnd}: Props) {
  const [recording, setRecording] = useState<Recording>();
  const [isCancelling, setIsCancelling] = useState(false);
  const [seconds, setSeconds] = useState(0);
  const startY = useRef(0);

  function end(isWanted: boolean) {
    if (recording && isWanted) void recording.end(onEnd());
    setRecording(undefined);
  }

  function start() {
    if (recording || !onStart()) return;
    setRecording(new Recording(() => setRecording(undefined)));
    setIsCancelling(false);
    setSeconds(0);
  }

  const toggle = () => (recording ? end(true) : start());
  const isAway = ({pageY}: NativeTouchEvent) => startY.current - pageY > CANCEL_DISTANCE;

  const tick = useEffectEvent((elapsed: number) =>
    elapsed < LONGEST_SECONDS ? setSeconds(elapsed) : end(!isCancelling),
  );
  /** A call or the system has come between. What was said until then is sent. */
  const breakOff = useEffectEvent(() => end(!isCancelling));
  // However a recording comes to its end, the microphone closes. On a busy phone a tap may be over before it is drawn: then
  // there is none.
  useLayoutEffect(() => {
    if (!recording) return;
    recording.open();
    const timer = setInterval(() => tick(Math.floor(recording.elapsedMs / 1000)), TICK_MS);
    const stopWatching = onAppStateChange((isActive) => isActive || breakOff());
    return () => {
      clearInterval(timer);
      stopWatching();
      void recording.end();
    };
  }, [recording]);

  const fingers = useOneFinger({
    grab({pageY}) {
      startY.current = pageY;
      start();
    },
    move: (finger) => setIsCancelling(isAway(finger)),
    release: (finger) => end(!isAway(finger)),
    abandon: () => end(!isCancelling),
  });

  const held = isCancelling ? 'releaseToCancel' : 'releaseToSend';
  const title = ownText(recording ? held : 'holdToTalk');
  return (
    <View
      accessible
      role="button"
      tabIndex={0}
      aria-label={title}
      accessibilityActions={ACTIVATE}
      onAccessibilityAction={toggle}
      {...onKeys({Enter: toggle, ' ': toggle})}
      style={[styles.button, {backgroundColor: recording ? palette.bgColor_03 : palette.bgColor}]}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      {...fingers}
    >
      <Text numberOfLines={1} style={[styles.title, {color: palette.txtDarkColor}]}>
        {title}
      </Text>
      {recording && <RecordingSign palette={palette} seconds={seconds} isCancelling={isCancelling} />}
    </View>
  );
}

function RecordingSign({palette, seconds, isCancelling}: {palette: Palette; seconds: number; isCancelling: boolean}) {
  return (
    <Layer level="sheet" cover="none">
      <View style={styles.ground}>
        <View style={[styles.sign, {backgroundColor: isCancelling ? palette.txtRedColor : palette.toastBgColor}]}>
          <SvgIcon name={ROOM_ICONS.recording} size={48} color={StyleConstants.whiteColor} />
          <Text style={styles.clock}>0:{String(seconds).padStart(2, '0')}</Text>
          <Text style={styles.hint}>{ownText(isCancelling ? 'releaseToCancel' : 'slideToCancel')}</Text>
        </View>
      </View>
    </Layer>
  );
}

const centred = {alignItems: 'center', justifyContent: 'center'} as const;

const styles = StyleSheet.create({
  button: {...centred, flex: 1, height: 40, paddingHorizontal: 8, borderRadius: 20},
  title: {fontSize: StyleConstants.textNormal, fontWeight: '500', userSelect: 'none', pointerEvents: 'none'},
  ground: {...centred, flex: 1, pointerEvents: 'none'},
  sign: {...centred, width: 170, gap: 8, padding: 18, borderRadius: 16},
  clock: {fontSize: StyleConstants.textBigger, color: StyleConstants.whiteColor},
  hint: {textAlign: 'center', fontSize: StyleConstants.textSmaller, color: StyleConstants.whiteColor},
});
