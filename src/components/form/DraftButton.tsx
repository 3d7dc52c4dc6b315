import {AppButton, type AppButtonProps} from '@/core/look/AppButton';
import {FromDraft, type Draft} from './Draft';

type DraftButtonProps<Value> = Omit<AppButtonProps, 'type'> & {
  of: Draft<Value>;
  isReady: (value: Value) => boolean;
};

/** The button of a form. It is grey until what has been typed will do. */
export function DraftButton<Value>({of, isReady, ...button}: DraftButtonProps<Value>) {
  return (
    <FromDraft of={of} pick={isReady}>
      {(isActive) => <AppButton {...button} type={isActive ? AppButton.type.ACTIVE : AppButton.type.DISABLED} />}
    </FromDraft>
  );
}
