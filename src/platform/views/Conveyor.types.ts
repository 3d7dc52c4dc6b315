import type {ViewProps} from 'react-native';

/** A view that moves to the left, jumps back and moves again, without any work for the script. */
export type ConveyorProps = Pick<ViewProps, 'style' | 'children'> & {
  /** At rest it stands at its start. */
  isRunning: boolean;
  distance: number;
  /** Milliseconds of one round. */
  duration: number;
  /** Milliseconds before the first round. */
  delay: number;
  /** Each round starts and ends slowly. */
  isEased: boolean;
};
