import {useImperativeHandle} from 'react';
import type {WebFrameProps} from '../WebFrame.types';

/** What the screen has asked of its frame. */
export const frameHandle = {postMessage: jest.fn(), goBack: jest.fn(), goBackBy: jest.fn()};

/** Draws nothing: a test finds it by its type, and calls its properties as a page would. */
export function WebFrame({ref}: WebFrameProps) {
  useImperativeHandle(ref, () => frameHandle);
  return null;
}
