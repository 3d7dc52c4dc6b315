import {Platform} from 'react-native';

/** For `useNativeDriver`: a browser has none, and warns when it is asked for. */
export const HAS_NATIVE_DRIVER = Platform.OS !== 'web';
