import {AppButton, type AppButtonProps} from '@/core/look/AppButton';
import {FromDraft, type Draft} from './Draft';

type DraftButtonProps<Value> = Omit<AppButtonProps, 'type' | 'onPress'> & {
  of: Draft<Value>;
  isReady: (value: Value) => boolean;
  /** Gets what has passed. A slow phone hears the last key and the press in one go, before it draws either. */
  onPress: (value: Value) => void;
};

/** The button of a form. It is grey until what has been typed will do. */
export function DraftButton<Value>({of, isReady, onPress, ...button}: DraftButtonProps<Value>) {
  const press = () => isReady(of.value) && onPress(of.value);
  return (
    <FromDraft of={of} pick={(value) => AppButton.type[isReady(value) ? 'ACTIVE' : 'DISABLED']}>
      {(type) => <AppButton {...button} type={type} onPress={press} />}
    </FromDraft>
  );
}
