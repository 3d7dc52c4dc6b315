import {createContext, type Ref} from 'react';
import {View, type ViewInstance, type ViewProps} from 'react-native';

/** Whether the widget stands in a card of which a picture can be taken. */
export const CapturedContext = createContext(false);

/** The part of a screen that `saveCard` puts into the album. */
export function CapturedCard({ref, ...view}: ViewProps & {ref: Ref<ViewInstance>}) {
  return (
    <CapturedContext value>
      {/* Android might leave a view without a look of its own out. */}
      <View {...view} ref={ref} collapsable={false} />
    </CapturedContext>
  );
}
