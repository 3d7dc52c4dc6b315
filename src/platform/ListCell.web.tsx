import {useImperativeHandle, useLayoutEffect, useRef, type Ref} from 'react';
import {View, type ViewProps} from 'react-native';

type Measured = Pick<HTMLElement, 'clientWidth' | 'clientHeight'>;
type ListCellProps = ViewProps & {ref: Ref<Measured>; index: number};

const GUESSED_HEIGHT = 55;

/** What a long list wraps round each row. */
export function ListCell({ref, index, ...props}: ListCellProps) {
  const view = useRef<View>(null);
  const element = () => (view.current instanceof HTMLElement ? view.current : undefined);

  // In a screen that is not in front every row measures 0, and the list would draw, and load, all that it has.
  useImperativeHandle(ref, () => {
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

  // Reused rows lie in the page in any order, which the Tab key and screen readers would follow.
  useLayoutEffect(() => {
    const cell = element();
    cell?.parentElement?.style.setProperty('reading-flow', 'source-order');
    cell?.style.setProperty('reading-order', String(index));
  }, [index]);

  return <View {...props} ref={view} />;
}
