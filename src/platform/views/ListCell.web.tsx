import {useImperativeHandle, useRef, type Ref} from 'react';
import type {ViewInstance} from 'react-native';
import {OrderedView} from './OrderedView';
import type {OrderedViewProps} from './OrderedView.types';

type Measured = Pick<HTMLElement, 'clientWidth' | 'clientHeight'>;

const GUESSED_HEIGHT = 55;

/**
 * What a list that measures its rows wraps round each. In a screen that is not in front every row measures 0, and the
 * list would draw, and load, all that there is: so a row goes on answering with its last height.
 */
export function ListCell({ref, ...props}: Omit<OrderedViewProps, 'ref'> & {ref: Ref<Measured>}) {
  const view = useRef<ViewInstance>(null);
  useImperativeHandle(ref, () => {
    const element = () => (view.current instanceof HTMLElement ? view.current : undefined);
    let height = GUESSED_HEIGHT;
    return {
      get clientWidth() {
        return element()?.clientWidth ?? 0;
      },
      get clientHeight() {
        const cell = element();
        if (cell?.clientWidth) height = cell.clientHeight;
        return height;
      },
    };
  }, []);
  return <OrderedView {...props} ref={view} />;
}
