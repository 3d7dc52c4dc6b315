import {View, type ViewProps} from 'react-native';

/** A browser tells each key of its own clicks. */
export const KeyPlate = (props: ViewProps) => <View {...props} />;

export const useKey = (_press: () => void) => ({ref: undefined, isHeld: false});
