import {
  useCallback,
  useContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useReducer,
  useRef,
  useState,
  type Ref,
} from 'react';
import {ScrollView, View, type LayoutChangeEvent, type ScrollViewInstance} from 'react-native';
import {APP_CONSTANTS} from '@/core/config/constants';
import {ICONS} from '@/core/look/icons';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {FOR_POINTERS_ONLY, Touchable, type TouchableProps} from '@/core/look/Touchable';
import {useAnnouncement} from '@/core/look/useAnnouncement';
import {Backdrop} from '@/core/overlay/Backdrop';
import {Layer} from '@/core/overlay/Layer';
import {LayerContext} from '@/core/overlay/LayerContext';
import {TouchShield} from '@/core/overlay/TouchShield';
import {t} from '@/i18n';
import {DigitPad} from './DigitPad';
import {PaymentLines, type Payment} from './PaymentLines';
import {PinBoxes} from './PinBoxes';
import {afterMoment, NO_ENTRY, PIN_MODES, pinEntryReducer, promptOf, type PinEntry, type PinMode} from './pinEntry';
import {PinKeypadStyles as styles} from './pinKeypadStyles';

export type PinKeypadSheetHandle = {
  /** Opens the sheet with nothing typed, by default to verify. */
  show: (mode?: PinMode) => void;
  /** Closes the sheet after a moment. Without a PIN that is a cancel, also of a PIN that was about to be handed over. */
  hidden: (pin?: string, mode?: PinMode) => void;
};

export type PinKeypadSheetProps = Payment & {
  title?: string;
  /** Told the PIN, and the mode that the sheet was opened in, as the sheet closes. Never told of a cancel. */
  callback?: (pin: string, mode: PinMode) => void;
  ref?: Ref<PinKeypadSheetHandle>;
};

const DOUBLE_TAP_MS = 400;

/** Takes the six-digit transaction PIN: once to authorise a payment, twice to choose a new one. */
export function PinKeypadSheet({ref, title, callback, ...payment}: PinKeypadSheetProps) {
  const [entry, send] = useReducer(pinEntryReducer, NO_ENTRY);
  const onDigit = useCallback((digit: string) => send({kind: 'digit', digit}), []);
  const onDelete = useCallback(() => send({kind: 'delete'}), []);
  const hidden = (pin?: string, mode = entry.type) => send({kind: 'close', pin, mode});
  const cancel = () => hidden();
  const lines = useRef<ScrollViewInstance>(null);
  const amountY = useRef(0);
  const showAmount = () => lines.current?.scrollTo({y: amountY.current, animated: false});
  function placeAmount({nativeEvent: {layout}}: LayoutChangeEvent) {
    amountY.current = layout.y;
    showAmount();
  }
  useImperativeHandle(ref, () => ({show: (mode = PIN_MODES.verify) => send({kind: 'show', mode}), hidden}));

  const finish = useEffectEvent((pin: string | undefined, mode: PinMode) => {
    send({kind: 'closed'});
    if (pin) callback?.(pin, mode);
  });
  // A layout effect, so that no timer outlives a cancel by even a frame.
  const {closing} = entry;
  useLayoutEffect(() => closing && afterMoment(() => finish(closing.pin, closing.mode)), [closing]);

  if (!entry.modalVisible) return null;
  const label = title || t('page.Pin_Password');
  return (
    <Layer level="sheet">
      <Backdrop placement="free" label={label} onBack={cancel}>
        <Ground onPress={cancel} style={styles.pt_ground}>
          <View style={styles.pt_card}>
            {/* On a short screen the lines give way, so that the boxes stay in sight: those above the amount first. */}
            <ScrollView ref={lines} bounces={false} onLayout={entry.type === PIN_MODES.verify ? showAmount : undefined}>
              <Ground onPress={cancel} style={styles.pt_body}>
                <View style={[styles.pt_header, styles.pt_header_moving]}>
                  <Text role="heading" style={styles.pt_title}>
                    {title}
                  </Text>
                  <Touchable aria-label={t('page.Common_Close')} onPress={cancel} style={styles.pt_close}>
                    <SvgIcon name={ICONS.vq_web_delete} size={24} />
                  </Touchable>
                </View>
                {entry.type === PIN_MODES.verify ? (
                  <PaymentLines {...payment} onAmountLayout={placeAmount} />
                ) : (
                  <>
                    <Prompt {...promptOf(entry)} error={entry.error} />
                    {payment.subContent}
                  </>
                )}
              </Ground>
            </ScrollView>
            <PinBoxes length={APP_CONSTANTS.PIN_LENGTH} filled={entry.password.length} label={label} />
          </View>
        </Ground>
        <DigitPad onDigit={onDigit} onDelete={onDelete} />
        <DoubleTapShield />
      </Backdrop>
    </Layer>
  );
}

/** The sheet opens under the finger, so the second half of a double tap must neither type a digit nor close it. */
function DoubleTapShield() {
  // It shows again just as suddenly when what lay over it goes.
  const isShut = useContext(LayerContext) === 'shut';
  return <ShieldForAMoment key={String(isShut)} />;
}

function ShieldForAMoment() {
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setOver(true), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, []);
  return !isOver && <TouchShield />;
}

function Ground(props: TouchableProps) {
  return <Touchable {...FOR_POINTERS_ONLY} activeOpacity={1} {...props} />;
}

function Prompt({step, tips, error}: ReturnType<typeof promptOf> & Pick<PinEntry, 'error'>) {
  useAnnouncement(error || t(tips));
  return (
    <View style={styles.pt_reset}>
      <Text style={styles.pt_step}>{step}</Text>
      <Text role="status" style={styles.pt_reset_title}>
        {t(tips)}
      </Text>
      {!!error && (
        <Text role="alert" style={styles.pt_reset_error}>
          {error}
        </Text>
      )}
    </View>
  );
}
