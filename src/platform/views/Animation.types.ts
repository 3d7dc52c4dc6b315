import type {AnimationObject} from 'lottie-react-native';

/** A vector animation, played in a loop in a square. */
export type AnimationProps = {source: AnimationObject; size: number};
