import type {AnimationObject} from 'lottie-react-native';

/** A vector animation in a square. It loops, unless `onEnd` waits for it to have played once. */
export type AnimationProps = {source: AnimationObject; size: number; onEnd?: () => void};
