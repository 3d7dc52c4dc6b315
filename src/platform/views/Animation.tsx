import LottieView from 'lottie-react-native';
import type {AnimationProps} from './Animation.types';

export function Animation({source, size}: AnimationProps) {
  return <LottieView source={source} autoPlay loop style={{width: size, height: size}} />;
}
