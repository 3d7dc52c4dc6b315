import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {StyleSheet, View, type GestureResponderEvent} from 'react-native';
import type {Palette} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {Layer} from '@/core/overlay/Layer';
import {onAppStateChange} from '@/platform/device/appState';
import {onKeys} from '@/platform/views/keys';
import {ROOM_ICONS} from '../roomIcons';
import {roomText} from '../roomTexts';
import {LONGEST_SECONDS, Recording} from './Recording';

type Props = {
  palette: Palette;
  /** Says whether the user may speak. */
  onStart: () => boolean;
  onRecorded: (address: string, seconds: number) => void;
};

/** A finger that has moved up by this much throws the recording away. */
const CANCEL_DISTANCE = 60;
const TICK_MS = 200;
const ACTIVATE = [{name: 'activate'}];

/** Records while it is held. Keyboards and screen readers, which cannot hold, press it twice. */
export function TalkButton({palette, onStart, onRecorded}: Props) {
  const recording = useRef<Recording>(undefined);
  const startY = useRef(0);
  const [phase, setPhase] = useState<'idle' | 'recording' | 'cancelling'>('idle');
  const [seconds, setSeconds] = useState(0);
  const isHeld = phase !== 'idle';

  function end(isWanted: boolean) {
    void recording.current?.end(isWanted ? onRecorded : undefined);
    recording.current = undefined;
    setPhase('idle');
  }

  function start() {
    if (recording.current || !onStart()) return;
    recording.current = new Recording(() => end(false));
    setSeconds(0);
    setPhase('recording');
  }

  const toggle = () => (recording.current ? end(true) : start());
  const isAway = ({nativeEvent}: GestureResponderEvent) => startY.current - nativeEvent.pageY > CANCEL_DISTANCE;

  const tick = useEffectEvent(() => {
    const elapsed = Math.floor((recording.current?.elapsedMs ?? 0) / 1000);
    if (elapsed >= LONGEST_SECONDS) end(phase === 'recording');
    else setSeconds(elapsed);
  });
  const abandon = useEffectEvent(() => end(false));
  useEffect(() => {
    if (!isHeld) return;
    const timer = setInterval(() => tick(), TICK_MS);
    const stopWatching = onAppStateChange((isActive) => isActive || abandon());
    return () => {
      clearInterval(timer);
      stopWatching();
    };
  }, [isHeld]);
  useEffect(() => () => void recording.current?.end(), []);

  const title = roomText(
    ({idle: 'holdToTalk', recording: 'releaseToSend', cancelling: 'releaseToCancel'} as const)[phase],
  );
  return (
    <View
      accessible
      role="button"
      tabIndex={0}
      aria-label={title}
      accessibilityActions={ACTIVATE}
      onAccessibilityAction={toggle}
      {...onKeys({Enter: toggle, ' ': toggle})}
      style={[styles.button, {backgroundColor: isHeld ? palette.bgColor_03 : palette.bgColor}]}
      onStartShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={({nativeEvent}) => {
        startY.current = nativeEvent.pageY;
        start();
      }}
      onResponderMove={(event) => recording.current && setPhase(isAway(event) ? 'cancelling' : 'recording')}
      onResponderRelease={(event) => end(!isAway(event))}
      onResponderTerminate={() => end(false)}
    >
      <Text numberOfLines={1} style={[styles.title, {color: palette.txtDarkColor}]}>
        {title}
      </Text>
      {isHeld && <RecordingSign palette={palette} seconds={seconds} isCancelling={phase === 'cancelling'} />}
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
          <Text style={styles.hint}>{roomText(isCancelling ? 'releaseToCancel' : 'slideToCancel')}</Text>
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
