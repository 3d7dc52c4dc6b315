import type {AlertHandle} from '@/core/overlay/AlertDialog';

const noDialog: AlertHandle = {show() {}};
const dialogsByClass = new WeakMap<object, AlertHandle[]>();

export const alertOf = (screenClass: object) => dialogsByClass.get(screenClass)?.at(-1) ?? noDialog;

/** Gives what takes the dialog away again. */
export function addAlert(screenClass: object, dialog: AlertHandle) {
  const others = () => (dialogsByClass.get(screenClass) ?? []).filter((other) => other !== dialog);
  dialogsByClass.set(screenClass, [...others(), dialog]);
  return () => void dialogsByClass.set(screenClass, others());
}
