/*
 * Shows the slide puzzle in two layouts and reports whether the last attempt passed or failed.
 * Both puzzles are built from one set of props, so they share their callbacks and status.
 */
import {useState} from 'react';
import {View} from 'react-native';
import {SlideVerify} from '@/components/slideverify/SlideVerify';
import {t} from '@/i18n';
import {Reported, Sheet, Specimen} from '../Specimen';

export function PuzzlePage() {
  const [heard, setHeard] = useState<string>();
  const [verifyStatus, setVerifyStatus] = useState(0);
  const shared = {
    useDefault: true,
    verifyStatus,
    slideTips: t('page.Code_Slide'),
    onVerifyPassed: () => setHeard('passed'),
    onVerifyFailed: () => setHeard('failed'),
    // Counts up by one, 0 then 1 then 2, so each refresh hands both puzzles a status they haven't
    // had before.
    refresh: () => setVerifyStatus(verifyStatus + 1),
  };
  return (
    <Sheet>
      <Specimen title="With its picture, a refresh button and the lockout">
        <View style={{alignItems: 'center'}}>
          <SlideVerify {...shared} displayType="embedded" showRefresh showReduce reduceTime={3} />
        </View>
      </Specimen>
      <Specimen title="The picture shows while dragging">
        <View style={{alignItems: 'center', paddingTop: 180}}>
          <SlideVerify {...shared} />
        </View>
      </Specimen>
      <Reported value={heard} />
    </Sheet>
  );
}
