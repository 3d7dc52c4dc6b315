import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {Animated} from 'react-native';

export type SlideStatus = 'READY' | 'MOVING' | 'VERIFY_PASS' | 'VERIFY_FAIL';

export type SlideRules = {
  /** Failed slides left. A failure that leaves none asks for another puzzle. */
  count?: number;
  refresh?: () => void;
  /** The lockout is due. */
  showReduce?: boolean;
  /** The lockout in seconds. */
  reduceTime?: number;
  /** A change starts the puzzle over. */
  verifyStatus?: number;
};

const SECOND = 1000;
const FAILURE_SHOWN_MS = 500;
const SLIDE_BACK_MS = 300;
const NO_LOCKOUT = -1;

/** The life of the slider: dragging, the verdict, the way back and the lockout. */
export function useSlide(rules: SlideRules, maxOffset: number, judge: (offset: number) => boolean | Promise<boolean>) {
  const {showReduce = false, reduceTime = 0, verifyStatus} = rules;
  const [offset] = useState(() => new Animated.Value(0));
  /** Where the piece is held; null while it is not. */
  const held = useRef<number>(null);
  const [slideStatus, setSlideStatus] = useState<SlideStatus>('READY');
  const [verifying, setVerifying] = useState(false);
  const [slideBack, setSlideBack] = useState<{delay: number; afterFailure: boolean}>();
  /** Whether the lockout applies to this puzzle. */
  const [showFirst, setShowFirst] = useState(showReduce);
  const [timeReduce, setTimeReduce] = useState(NO_LOCKOUT);

  const [round, setRound] = useState(verifyStatus);
  if (round !== verifyStatus) {
    setRound(verifyStatus);
    setShowFirst(showReduce);
    if (showReduce) setTimeReduce(reduceTime);
    if (slideStatus !== 'READY') setSlideBack({delay: 0, afterFailure: false});
  }

  useEffect(() => {
    if (timeReduce === NO_LOCKOUT) return;
    const timer = setTimeout(() => setTimeReduce(Math.max(timeReduce - 1, NO_LOCKOUT)), SECOND);
    return () => clearTimeout(timer);
  }, [timeReduce, round]);

  const arrive = useEffectEvent((afterFailure: boolean) => {
    setSlideBack(undefined);
    setSlideStatus('READY');
    if (afterFailure && rules.count === 0) rules.refresh?.();
  });

  useEffect(() => {
    if (!slideBack) return;
    held.current = null;
    const {delay, afterFailure} = slideBack;
    const linear = {duration: SLIDE_BACK_MS, easing: (progress: number) => progress, useNativeDriver: false};
    const motion = Animated.timing(offset, {...linear, toValue: 0, delay});
    motion.start(({finished}) => finished && arrive(afterFailure));
    return () => motion.stop();
  }, [slideBack, offset]);

  const isLockedOut = timeReduce !== NO_LOCKOUT;
  const isFree = !isLockedOut && !verifying && !slideBack && (slideStatus === 'READY' || slideStatus === 'MOVING');

  function moveTo(place: number) {
    if (!isFree) return;
    held.current = Math.min(Math.max(place, 0), maxOffset);
    offset.setValue(held.current);
    setSlideStatus('MOVING');
  }

  async function release() {
    const place = held.current;
    if (place === null) return;
    held.current = null;
    setVerifying(true);
    const hasPassed = await judge(place);
    setVerifying(false);
    setSlideStatus(hasPassed ? 'VERIFY_PASS' : 'VERIFY_FAIL');
    if (hasPassed) return;
    const locksOut = showReduce && showFirst;
    if (locksOut) setTimeReduce(reduceTime);
    setSlideBack({delay: locksOut ? reduceTime * SECOND : FAILURE_SHOWN_MS, afterFailure: true});
  }

  return {
    offset,
    slideStatus,
    verifying,
    isFree,
    /** The seconds that the lockout still lasts; undefined without one. */
    lockout: isLockedOut ? timeReduce : undefined,
    moveTo,
    moveBy: (distance: number) => moveTo((held.current ?? 0) + distance),
    release: () => void release(),
    /** The system has taken the touch away, which is not the user's failure. */
    abandon: () => held.current !== null && setSlideBack({delay: 0, afterFailure: false}),
  };
}

export type Slide = ReturnType<typeof useSlide>;
