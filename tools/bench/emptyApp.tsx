// The yardstick for start-up time and size: one line of text on the app's stack.
import {registerRootComponent} from 'expo';
import {Text} from 'react-native';

registerRootComponent(() => <Text>Empty app</Text>);
