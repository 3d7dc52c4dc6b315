import LottieView from 'lottie-react-native';
import type {AnimationProps} from './Animation.types';

export function Animation({source, size, onEnd}: AnimationProps) {
  const square = {width: size, height: size};
  return <LottieView source={source} autoPlay loop={!onEnd} onAnimationFinish={() => onEnd?.()} style={square} />;
}
