import LottieView from 'lottie-react-native';
import type {AnimationProps} from './Animation.types';

export function Animation({source, size, onEnd}: AnimationProps) {
  // An iPhone starts it twice, and so reports at once that it was cancelled.
  const end = (isCancelled: boolean) => isCancelled || onEnd?.();
  const square = {width: size, height: size};
  return <LottieView source={source} autoPlay loop={!onEnd} onAnimationFinish={end} style={square} />;
}
