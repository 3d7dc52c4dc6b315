import {SlideVerifyDialog} from '@/components/slideverify/SlideVerifyDialog';
import type {CodeWidgetProps} from './codeWidgetProps';

/** The slide puzzle, while the server asks for it. It lies above the screen wherever it stands. */
export function CodePuzzle({code, theme}: CodeWidgetProps) {
  const {challenge, counters, verifyStatus} = code.state.puzzle;
  if (!challenge) return null;
  const {slidesLeft, isLockoutDue} = counters[code.state.channel];
  return (
    <SlideVerifyDialog
      theme={theme}
      number={challenge.Number + 1}
      count={slidesLeft}
      showReduce={isLockoutDue}
      reduceTime={challenge.CountDown}
      verifyStatus={verifyStatus}
      refresh={code.refreshPuzzle}
      onVerifyPassed={code.passPuzzle}
      onVerifyFailed={code.missPuzzle}
      onClose={code.closePuzzle}
    />
  );
}
