import {Platform, ToastAndroid} from 'react-native';

/** Android's own short notice, which takes no touches. iOS has none. */
export function showNativeToast(text: string) {
  if (Platform.OS === 'android') ToastAndroid.show(text, ToastAndroid.SHORT);
}
